import { pieces } from "../../../src/records/lines";
import type { Visit, Writer } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { getLine } from "../lines/job-lines";
import { putBack, spendAsPlanned, waste } from "../usage/spend";
import { isBeforeMaking, partsThrough, type StepWithProcess, stepsOf } from "./line-steps";
import type { StoredStep } from "./rows";
import { steps } from "./tables";
import { piecesAt, piecesThrough, tick } from "./ticks";

/** Notes how many pieces of a step are made. The last one finishes it, and tells what they have used. */
export function countPieces(
  records: Writer,
  visit: Visit,
  stepId: string,
  made: number,
): { usage?: ReturnType<typeof spendAsPlanned> } {
  const target = piecesAt(records.get(steps, stepId), records);
  const [before] = tick(records, visit, [stepId], made >= target);
  records.patch(steps, stepId, { qtyDone: Math.min(made, target) || undefined });
  if (before?.doneAt) putBack(records, { stepId }, made / target);
  return before && !before.doneAt ? { usage: spendAsPlanned(records, visit, before) } : {};
}

/** So many pieces of a step, or all, are made again. The later steps wait for them, and what they were made of is gone. */
export function makeAgain(records: Writer, visit: Visit, stepId: string, again?: number): void {
  const madeOf = (one: StoredStep) => (one.doneAt ? piecesAt(one, records) : (one.qtyDone ?? 0));
  const spoil = (one: StoredStep, count: number) => {
    const [all, rest] = [piecesAt(one, records), Math.max(0, madeOf(one) - count)];
    if (!one.doneAt) spendAsPlanned(records, visit, one);
    waste(records, one._id, count / all);
    if (!one.doneAt) putBack(records, { stepId: one._id }, rest / all);
    countPieces(records, visit, one._id, rest);
  };
  const step = records.get(steps, stepId);
  const spoilt = again ?? madeOf(step);
  const left = Math.max(0, madeOf(step) - spoilt) / piecesAt(step, records);
  spoil(step, spoilt);
  for (const one of stepsBehind(step, records)) {
    const lost = madeOf(one) - Math.round(left * piecesAt(one, records));
    if (lost > 0) spoil(one, lost);
  }
}

/** Those that the same pieces go through later: a part's then go through the steps of its line. */
function stepsBehind({ itemId, position }: StoredStep, records: Writer): StoredStep[] {
  const onItem = stepsOf(itemId, records).filter(({ step }) => step.position > position);
  const onLine = stepsOf(getLine(records, itemId).parentId ?? "", records).filter((one) =>
    partsThrough(one, records).some(({ _id }) => _id === itemId),
  );
  return [...onItem, ...onLine].filter(isOfPieces).map(({ step }) => step);
}

/** More or fewer pieces of a line are wanted: what is made of them counts, and what is missing is still to be made. */
export function followQuantity(records: Writer, visit: Visit, before: StoredEntity): void {
  if (pieces(before) === pieces(records.get(entities, before._id))) return;
  const all = stepsOf(before._id, records);
  for (const { step } of all.filter(isOfPieces)) {
    const made = step.doneAt ? piecesThrough(step, before, all) : step.qtyDone;
    if (made) countPieces(records, visit, step._id, made);
  }
}

const isOfPieces = (one: StepWithProcess): boolean => !isBeforeMaking(one);
