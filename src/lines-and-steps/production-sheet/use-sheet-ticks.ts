import { useState } from "react";
import type { PartRef } from "@/records/entities";
import { type RouteStep, stepTicked } from "@/records/steps";
import { confirm, sayErrorOf } from "@/screen-kit/dialogs";
import { useAction } from "@/screen-kit/use-action";
import { dayTime } from "@/screen-kit/words";
import { finishSteps, tickApproved, tickStep } from "../steps/tick-step";
import { canTickAll, type SheetColumn, type SheetRow } from "./sheet-model";

/**
 * What taps on the sheet do. Boxes are ticked at once, so that quick taps all count; only the questions come one by one.
 */
export function useSheetTicks() {
  /** Finished steps whose material is still to be told, oldest first. */
  const [untold, setUntold] = useState<string[]>([]);
  const asked = useAction((question: () => Promise<void>) => question());

  function finish(step: RouteStep, line: string) {
    finishSteps([step._id]).then(
      (ask) => setUntold((others) => [...others, ...ask]),
      sayErrorOf(`${line}, ${step.name}`),
    );
  }

  async function askApproved(step: RouteStep, { _id: lineId, name }: PartRef) {
    const isApproved = await confirm(
      "Has the customer approved the proof?",
      `${name}: this box ticks itself when they approve it on their link. Tick it here only if they said yes another way (by email or on the phone).`,
      "They approved it",
      false,
      "Not yet",
    );
    if (isApproved) tickApproved(lineId, step).catch(sayErrorOf(`${name}, ${step.name}`));
  }

  async function askUntick({ _id, name, doneAt, doneBy }: RouteStep, line: string) {
    const who = doneBy ? `by ${doneBy}, ` : "";
    const isSure = await confirm(
      `${line}: ${name}`,
      `Ticked ${who}${dayTime(doneAt)}.`,
      "Untick",
      true,
      "Keep it ticked",
    );
    if (isSure) tickStep(_id, false).catch(sayErrorOf(`${line}, ${name}`));
  }

  async function askAll({ label }: SheetColumn, left: RouteStep[]) {
    const isSure = await confirm(
      `Tick every ${label} box?`,
      `${left.length} left in ${label} on this job. Each is put down as done now, by you.`,
      `Tick ${left.length}`,
      false,
      "Not now",
    );
    if (isSure) finishSteps(left.map(({ _id }) => _id)).catch(sayErrorOf(label));
  }

  return {
    /** What a tap on a step's box does. */
    tickerOf(step: RouteStep, line: PartRef): () => void {
      if (stepTicked(step)) return () => asked.run(() => askUntick(step, line.name));
      if (step.type === "print_file") return () => asked.run(() => askApproved(step, line));
      return () => finish(step, line.name);
    },
    /** Ticks every box left in a column, where its steps need no look each. */
    allTickerOf(column: SheetColumn, rows: readonly SheetRow<unknown>[]): (() => void) | undefined {
      if (!canTickAll(column)) return undefined;
      return () => {
        const left = rows.flatMap(({ cells }) => cells.get(column.key) ?? []).filter((step) => !stepTicked(step));
        asked.run(() => askAll(column, left));
      };
    },
    untold: untold[0],
    forgetUntold: () => setUntold(([, ...others]) => others),
  };
}
