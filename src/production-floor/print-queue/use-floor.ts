import { useState } from "react";
import type { PrintRun, QueueEntry, RecentPrint } from "@/records/floor";
import { shortMachine } from "@/records/steps";
import { confirm, sayError, sayErrorOf } from "@/screen-kit/dialogs";
import { type SaidMessage, useSaid } from "@/screen-kit/toast";
import { useAction } from "@/screen-kit/use-action";
import { joined } from "@/words/joined";
import { stockWords } from "../floor-words";
import { breakUp, countNow, finishAll, finishRun, putAllBack, putBack, putRunBack, reopen } from "../queue-saves";
import { countPieces } from "./count-pieces";
import { machineWords } from "./piles";

type OnFloor = QueueEntry | RecentPrint;

/** A sheet that lies over the queue, and what it is about. */
type FloorSheet =
  | { kind: "note" | "reprint"; about: OnFloor }
  | { kind: "stock"; about: QueueEntry }
  /** Corrects what was noted of a recent print. */
  | { kind: "used"; about: RecentPrint };

/** Says what was done. */
interface FloorToast {
  text: string;
  undo: () => Promise<unknown>;
  /** Opens the sheet of what was used. */
  change?: () => void;
}

const sentences = (...parts: (string | false | undefined)[]) => joined(parts, ". ");

/** What people do on the queue. What is done shows at once, and the toast offers to take it back. */
export function useFloor() {
  const [sheet, openSheet] = useState<FloorSheet>();
  /** Steps that were finished just now, and whose material somebody should tell, one after another. */
  const [untold, setUntold] = useState<string[]>([]);
  const [told, setTold] = useState<string[]>([]);
  const { say, bar } = useSaid(untold.length > 0);
  const askUsed = (stepId: string) => setUntold((others) => [...new Set([...others, stepId])]);
  const askNoMore = (stepIds: string[]) => setUntold((all) => all.filter((id) => !stepIds.includes(id)));

  function sayDone(entries: readonly QueueEntry[], { text, undo, change }: FloorToast) {
    const run = () => {
      askNoMore(entries.map(({ stepId }) => stepId));
      undo().catch((error) => {
        sayError(error);
        // It can still be taken back, once the user has read why it wasn't.
        say({ ...message, time: 20_000 });
      });
    };
    const actions: SaidMessage["actions"] = [{ label: "Undo", run }];
    if (change)
      actions.unshift({ label: "Change", accessibilityLabel: "Change what was used", run: change, stays: true });
    const message: SaidMessage = { text, actions };
    say(message);
  }

  async function saveCount(entry: QueueEntry, qty: number, isOn: boolean): Promise<void> {
    const { stepId, target, item, processName } = entry;
    const { usage, before, isDone } = await countPieces({ stepId, qty, target, isOn });
    if (!isDone) return;
    const { ask = false, used = [] } = usage ?? {};
    const words = ask ? "" : stockWords(used);
    const done = `${item.name}: ${shortMachine(processName)} done`;
    sayDone([entry], {
      text: sentences(done, words && `Used ${words}`),
      undo: () => putBack({ ...entry, qtyDone: before }),
      change: words ? () => askUsed(stepId) : undefined,
    });
    if (ask) askUsed(stepId);
  }

  async function finishTogether(listed: readonly QueueEntry[], material: string): Promise<void> {
    const entries = stillThere(listed);
    if (!entries.length) return;
    const answer = await finishAll([...new Set(entries.map(({ stepId }) => stepId))]);
    // What a colleague has finished or counted meanwhile stays theirs.
    const before = answer?.before;
    const finished = before
      ? entries.flatMap((entry) =>
          before.filter(({ stepId }) => stepId === entry.stepId).map(({ qty }) => ({ ...entry, qtyDone: qty })),
        )
      : entries;
    const words = stockWords(answer?.used ?? []);
    const done = `${answer?.done ?? entries.length} done on ${material}`;
    sayDone(finished, {
      text: sentences(done, words && `Used ${words}`),
      undo: () => putAllBack(finished),
    });
    const [first] = answer?.ask ?? [];
    if (first) askUsed(first);
  }

  async function finishRunOf(run: PrintRun, listed: readonly QueueEntry[]): Promise<void> {
    const entries = stillThere(listed);
    if (!entries.length) return;
    await finishRun(
      run._id,
      entries.map(({ stepId }) => stepId),
    );
    sayDone(entries, { text: `Run done: ${entries.length} pieces`, undo: () => putRunBack(run._id) });
  }

  // Two quick taps come before the next drawing.
  const stillThere = (entries: readonly QueueEntry[]) => entries.filter(({ stepId }) => countNow(stepId) !== undefined);

  function count(entry: QueueEntry, typed: number, isOn = false): void {
    const qty = Math.min(Math.max(Math.round(typed), 0), entry.target);
    const done = countNow(entry.stepId);
    if (done === undefined || done === qty) return;
    saveCount(entry, qty, isOn).catch(sayErrorOf(`${entry.item.name}, ${qty} of ${entry.target}`));
  }

  const askToBreakUp = useAction(async ({ _id: runId, name }: PrintRun, onSure: () => void) => {
    const isSure = await confirm(
      "Break up this run?",
      "The pieces go back into the queue on their own. Nothing done on them is lost.",
      "Break it up",
      false,
    );
    if (!isSure) return;
    onSure();
    breakUp(runId).catch(sayErrorOf(name));
  });

  return {
    sheet,
    openSheet,
    /** Its task is over; by then the user may have opened another. */
    closeSheet: (over: FloorSheet) => openSheet((now) => (now === over ? undefined : now)),
    /** The step whose material is to be told now. */
    untold: untold[0],
    /** What is told of it once more takes the place of what was. */
    isTold: (stepId: string) => told.includes(stepId),
    /** Its sheet has closed; with words, something was told there. */
    usedTold(stepId: string, words?: string) {
      askNoMore([stepId]);
      if (!words) return;
      setTold((others) => [...others, stepId]);
      say((now) => (now ? { ...now, text: `${now.text}. ${words}.` } : { text: words }));
    },
    bar,
    say,
    count: (entry: QueueEntry, typed: number) => count(entry, typed),
    /** One more piece done, or one fewer. Of quick taps each counts from the one before. */
    countOn(entry: QueueEntry, by: 1 | -1): void {
      const done = countNow(entry.stepId);
      if (done !== undefined) count(entry, done + by, true);
    },
    finishAll: (entries: readonly QueueEntry[], material: string) =>
      void finishTogether(entries, material).catch(sayErrorOf(material)),
    finishRun: (run: PrintRun, entries: readonly QueueEntry[]) =>
      void finishRunOf(run, entries).catch(sayErrorOf(run.name)),
    breakUp: askToBreakUp.run,
    notDone(print: RecentPrint): void {
      reopen(print.stepId).then(
        () => say({ text: `${print.item.name} is back on the ${machineWords(print)}` }),
        sayErrorOf(print.item.name),
      );
    },
  };
}

export type Floor = ReturnType<typeof useFloor>;
