import { holdOf } from "../../../src/records/line-holds";
import type { Instant } from "../../../src/records/time";
import type { Visit } from "../../engine/store";
import { codeParts } from "../entities/jobs";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import type { StoredMachine } from "../equipment/rows";
import { machines } from "../equipment/tables";
import { filedUnder } from "../job-dates/next-date";
import { linesOf, linesToMake, type StoredLine } from "../lines/job-lines";
import { isBeforeMaking, partsThrough, type StepWithProcess, stepsOf } from "./line-steps";
import { printRuns } from "./tables";
import { piecesThrough } from "./ticks";

type Reader = Pick<Visit, "list">;

/** A job's pieces come to the floor a month before it is due. */
const ON_FLOOR = 30 * 24 * 60 * 60 * 1000;

/** A production step of a line or part that is released to be made, and isn't done. */
export interface FloorPiece extends StepWithProcess {
  job: StoredEntity;
  due?: Instant;
  line: StoredLine;
  /** The line, or the part of it that is made here. */
  item: StoredLine;
  target: number;
  /** All steps of the item, in their order. */
  all: StepWithProcess[];
  machine?: Pick<StoredMachine, "_id" | "name"> & { chosen: boolean };
  machines: StoredMachine[];
  hold?: { label: string; note?: string };
  /** The name of the step that it waits for. */
  after?: string;
  /** It can be done now. */
  ready: boolean;
  /** The run in which it is still to go through its machine. */
  runId?: string;
}

const isMade = ({ process }: StepWithProcess) => process.type === "production" || process.type === "bought_in";
const isOpen = ({ step }: StepWithProcess) => !step.doneAt;

/** What a step is done on: where somebody has placed it, or the only machine there is for it. */
export function machineOf({ step }: Pick<StepWithProcess, "step">, { list }: Reader) {
  const able = list(machines).filter(({ processIds }) => processIds.includes(step.processId));
  const chosen = able.find(({ _id }) => _id === step.equipmentId);
  const [machine] = chosen ? [chosen] : able.length === 1 ? able : [];
  return { able, machine: machine && { _id: machine._id, name: machine.name, chosen: Boolean(chosen) } };
}

/** The day that a job is due, at noon. */
export function dueOf(job: StoredEntity, reader: Pick<Visit, "list" | "now">): Instant | undefined {
  const at = filedUnder(job, reader)?.at;
  return at === undefined ? undefined : new Date(at).setHours(12, 0, 0, 0);
}

/**
 * Everything that the workshop has to make: lines that the customer has approved, on jobs that are soon due. The floor
 * works by that day, also where a role doesn't see it on the job.
 */
export const floorPieces = ({ quietly, now }: Visit): FloorPiece[] => quietly((records) => piecesIn(records, now));

/** Whether the workshop makes anything for a job. */
export const isBeingMade = ({ stage, status }: StoredEntity): boolean =>
  stage === "in_progress" && status !== "archived";

const piecesIn = (reader: Reader, now: Instant): FloorPiece[] =>
  reader
    .list(entities, { kind: "project" })
    .filter(isBeingMade)
    .map((job) => ({ job, due: dueOf(job, { ...reader, now }) }))
    .filter(({ due = now }) => due < now + ON_FLOOR)
    .flatMap(({ job, due }) => linesToMake(job._id, reader).flatMap((line) => piecesOf(job, due, line, reader)));

function piecesOf(job: StoredEntity, due: Instant | undefined, line: StoredLine, reader: Reader): FloorPiece[] {
  const ofLine = stepsOf(line._id, reader);
  if (ofLine.some((one) => !isMade(one) && isOpen(one) && isBeforeMaking(one))) return [];
  const parts = linesOf(line._id, reader).map((part) => ({ item: part, all: stepsOf(part._id, reader) }));
  const hold = codeParts(job).onHold ? { label: "Job on hold" } : holdOf(line);
  return [{ item: line, all: ofLine }, ...parts].flatMap(({ item, all }) => {
    const open = all.filter((one) => isMade(one) && isOpen(one));
    return open.flatMap((one, index): FloorPiece | [] => {
      if (one.process.type !== "production") return [];
      const ofParts = partsThrough(one, reader).flatMap((part) => stepsOf(part._id, reader));
      const before = open[index - 1] ?? ofParts.findLast((other) => isMade(other) && isOpen(other));
      const { able: machines, machine } = machineOf(one, reader);
      const target = piecesThrough(one.step, item, all);
      const after = before?.process.name;
      const ready = !hold && !after;
      const runId = reader.list(printRuns, { _id: one.step.runId }).find(({ finished }) => !finished)?._id;
      return { ...one, job, due, line, item, target, all, machine, machines, hold, after, ready, runId };
    });
  });
}
