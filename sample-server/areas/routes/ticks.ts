import { pieces } from "../../../src/records/lines";
import { roleAccess } from "../../../src/records/role-pages";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { settleDays } from "../line-installs/day-ticks";
import { getLine } from "../lines/job-lines";
import { processes } from "../processes/tables";
import { type StepWithProcess, stepsOf } from "./line-steps";
import type { StoredStep } from "./rows";
import { steps } from "./tables";

/** How many of a line's pieces go through a step: before sheets are cut into several, there are fewer of them. */
export function piecesThrough(
  { position }: StoredStep,
  line: Pick<StoredEntity, "attributes">,
  all: StepWithProcess[],
): number {
  const cutLater = all
    .filter(({ step }) => step.position >= position && !step.archived)
    .reduce((product, { step }) => product * (step.makes || 1), 1);
  return Math.ceil(pieces(line) / cutLater);
}

export const piecesAt = (step: StoredStep, records: Pick<Visit, "get" | "list">): number =>
  piecesThrough(step, getLine(records, step.itemId), stepsOf(step.itemId, records));

/** Ticks steps, or takes their ticks back. Only some may say that the customer has approved a proof. */
export function tick(records: Writer, visit: Visit, stepIds: string[], done: boolean): StoredStep[] {
  const turned = stepIds.map((id) => records.get(steps, id)).filter(({ doneAt }) => Boolean(doneAt) !== done);
  for (const step of turned) {
    const { type = "" } = records.get(processes, step.processId);
    if (["print_file", "approval"].includes(type) && !roleAccess(visit.role).approveProofs)
      throw new Refusal(403, "Ask somebody who approves proofs.");
    records.patch(steps, step._id, {
      doneAt: done ? visit.now : undefined,
      doneBy: done ? visit.staff._id : undefined,
      qtyDone: done ? piecesAt(step, records) : undefined,
    });
  }
  settleDays(records, visit.now, turned);
  return turned;
}
