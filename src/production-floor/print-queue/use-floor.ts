import { useState } from "react";
import type { PrintRun, QueueEntry, RecentPrint } from "@/records/floor";
import { shortMachine } from "@/records/steps";
import { confirm, sayError } from "@/screen-kit/dialogs";
import { type ToastMessage, useToast } from "@/screen-kit/toast";
import { stockWords } from "../floor-words";
import { machineWords } from "./piles";
import { breakUp, countNow, countPieces, finishAll, finishRun, notDone, putBack, putRunBack } from "./queue-saves";

type OnFloor = QueueEntry | RecentPrint;

/** A sheet that lies over the queue, and what it is about. */
export type FloorSheet =
  | { kind: "note" | "reprint"; about: OnFloor }
  | { kind: "stock"; about: QueueEntry }
  /** Corrects what was noted of a recent print. */
  | { kind: "used"; about: RecentPrint };

const sentences = (...parts: (string | false | undefined)[]) => parts.filter(Boolean).join(". ");

/** What people do on the queue. Every change shows at once, and the toast offers to take it back. */
export function useFloor() {
  const [sheet, openSheet] = useState<FloorSheet>();
  /** A step that was finished just now, and whose material somebody should tell. */
  const [untold, askUsed] = useState<string>();
  const { say, message, toast } = useToast(untold !== undefined);

  const sayDone = (text: string, undo: () => void, change?: () => void): void => {
    const actions: ToastMessage["actions"] = [
      {
        label: "Undo",
        run: () => {
          askUsed(undefined);
          undo();
        },
      },
    ];
    if (change)
      actions.unshift({ label: "Change", accessibilityLabel: "Change what was used", run: change, stays: true });
    say({ text, actions });
  };

  async function saveCount(entry: QueueEntry, qty: number): Promise<void> {
    const { stepId, target, item, processName } = entry;
    const before = { ...entry, qtyDone: countNow(stepId) ?? entry.qtyDone };
    const answer = await countPieces(stepId, qty, target);
    if (qty < target) return;
    const { ask = false, used = [] } = answer?.usage ?? {};
    const words = ask ? "" : stockWords(used);
    const done = `${item.name}: ${shortMachine(processName)} done`;
    sayDone(
      sentences(done, words && `Used ${words}`),
      () => putBack(before).catch(sayError),
      words ? () => askUsed(stepId) : undefined,
    );
    if (ask) askUsed(stepId);
  }

  async function finishTogether(entries: readonly QueueEntry[], material: string): Promise<void> {
    const answer = await finishAll([...new Set(entries.map(({ stepId }) => stepId))]);
    const words = stockWords(answer?.used ?? []);
    const done = `${answer?.done ?? entries.length} done on ${material}`;
    sayDone(sentences(done, words && `Used ${words}`), () => {
      Promise.all(entries.map(putBack)).catch(sayError);
    });
    askUsed(answer?.ask[0]);
  }

  async function finishRunOf(run: PrintRun, entries: readonly QueueEntry[]): Promise<void> {
    await finishRun(
      run._id,
      entries.map(({ stepId }) => stepId),
    );
    sayDone(`Run done: ${entries.length} pieces`, () => putRunBack(run, entries).catch(sayError));
  }

  function count(entry: QueueEntry, typed: number): void {
    const qty = Math.min(Math.max(Math.round(typed), 0), entry.target);
    if (qty !== countNow(entry.stepId)) saveCount(entry, qty).catch(sayError);
  }

  return {
    sheet,
    openSheet,
    untold,
    /** Its sheet has closed; with words, something was told there. */
    usedTold(told?: string) {
      askUsed(undefined);
      if (told) say(message ? { ...message, text: sentences(message.text, told) } : { text: told });
    },
    toast,
    say,
    count,
    /** One more piece done, or one fewer. Of quick taps each counts from the one before. */
    countOn(entry: QueueEntry, by: 1 | -1): void {
      const done = countNow(entry.stepId);
      if (done !== undefined) count(entry, done + by);
    },
    finishAll: (entries: readonly QueueEntry[], material: string) =>
      void finishTogether(entries, material).catch(sayError),
    finishRun: (run: PrintRun, entries: readonly QueueEntry[]) => void finishRunOf(run, entries).catch(sayError),
    async breakUp(run: PrintRun): Promise<void> {
      const isSure = await confirm(
        "Break up this run?",
        "The pieces go back into the queue on their own. Nothing done on them is lost.",
        "Break it up",
        false,
      );
      if (isSure) await breakUp(run._id).catch(sayError);
    },
    notDone(print: RecentPrint): void {
      notDone(print.stepId).then(
        () => say({ text: `${print.item.name} is back on the ${machineWords(print)}` }),
        sayError,
      );
    },
  };
}

export type Floor = ReturnType<typeof useFloor>;
