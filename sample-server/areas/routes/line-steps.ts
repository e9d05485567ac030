import type { Process } from "../../../src/records/processes";
import { inStepOrder } from "../../../src/records/steps";
import type { Instant } from "../../../src/records/time";
import type { Visit, Writer } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { linesOf, type StoredLine } from "../lines/job-lines";

import type { StoredProcess } from "../processes/rows";
import { processes } from "../processes/tables";
import { pointAfter } from "./points";
import type { StoredStep } from "./rows";
import { steps } from "./tables";

type Reader = Pick<Visit, "list">;

export interface StepWithProcess {
  step: StoredStep;
  process: StoredProcess;
}

/** The steps of a line or part, in their order, each with what it is a step of; also those that are no longer used. */
export const everyStepOf = (itemId: string, { list }: Reader): StepWithProcess[] =>
  inStepOrder(list(steps, { itemId })).flatMap((step) =>
    list(processes, { _id: step.processId }).map((process) => ({ step, process })),
  );

export const stepsOf = (itemId: string, reader: Reader): StepWithProcess[] =>
  everyStepOf(itemId, reader).filter(({ step }) => !step.archived);

export const isBeforeMaking = ({ process: { type = "" } }: StepWithProcess): boolean =>
  ["design", "artwork", "print_file"].includes(type);

/** Those of a line and of its parts. */
export const allStepsOf = (lineId: string, reader: Reader): StepWithProcess[] =>
  [lineId, ...linesOf(lineId, reader).map(({ _id }) => _id)].flatMap((itemId) => stepsOf(itemId, reader));

/** Whether a part has a print step of its own, and isn't printed with the rest of its line. */
export const isPrintedApart = (partId: string, reader: Reader): boolean =>
  stepsOf(partId, reader).some(({ process }) => process.prints);

/** The parts that go through a step of their line. */
export const partsThrough = ({ step, process }: StepWithProcess, reader: Reader): StoredLine[] =>
  linesOf(step.itemId, reader).filter(({ _id }) => !process.prints || !isPrintedApart(_id, reader));

/** Delivering it, putting it up, and what else is done on site. */
export const stepsOutOf = (lineId: string, reader: Reader): StepWithProcess[] =>
  allStepsOf(lineId, reader).filter(({ process }) => pointAfter(process) === "done");

/** When the last step of a line was done: never, as long as one is open. What has none is there from the start. */
export function madeAt({ _id, addedAt = 0 }: Pick<StoredEntity, "_id" | "addedAt">, reader: Reader): Instant {
  return Math.max(addedAt, ...allStepsOf(_id, reader).map(({ step }) => step.doneAt ?? Number.POSITIVE_INFINITY));
}

/** What the business does first to put a line up, unless it has taken that off its steps. */
export const installProcess = ({ list }: Reader): Process | undefined =>
  list(processes, { type: "install" })
    .filter(({ archived }) => !archived)
    .sort((one, other) => one.position - other.position)[0];

/** Adds a step behind those that a line or part has. */
export function addStep(
  { add, list }: Writer,
  itemId: string,
  step: Pick<StoredStep, "processId"> & Partial<StoredStep>,
): StoredStep {
  const position = 1 + Math.max(0, ...list(steps, { itemId }).map((other) => other.position));
  return add<StoredStep>(steps, { materials: [], position, ...step, itemId });
}

/** The steps of a line as others are made like it: from what was planned, whatever stock the floor had to take. */
export const stepsAsPlanned = (itemId: string, reader: Reader): StoredStep[] =>
  stepsOf(itemId, reader).map(({ step }) => ({ ...step, materials: step.planned ?? step.materials }));

/** Gives one line or part the steps of another, with nothing done on them yet. */
export function copySteps(records: Writer, fromId: string, toId: string): void {
  for (const step of stepsAsPlanned(fromId, records)) {
    const { processId, position, materials, sided, makes, note } = step;
    records.add<StoredStep>(steps, { itemId: toId, processId, position, materials, sided, makes, note });
  }
}
