/*
 * Narrows a job's outgoing lines to those that go up, and gives each its install step, its day
 * and, where it departs from the job's next install, its own slot.
 */
import type { InstallLine } from "../../../src/records/install-days";
import { lineCode } from "../../../src/records/lines";
import type { Visit } from "../../engine/store";
import { nextOf } from "../job-dates/dates-of-jobs";
import type { StoredJobDate } from "../job-dates/rows";
import { type LineOut, linesOut } from "./lines-out";

/** A job's lines as they go up, each with the day that it is on. */
export const installLinesOf = (jobId: string, dates: StoredJobDate[], records: Pick<Visit, "list">): InstallLine[] =>
  linesOut(jobId, dates, records)
    .filter(({ process, date }) => (process?.type ?? date?.kind) !== "delivery")
    .map((out) => asInstallLine(out, dates));

function asInstallLine({ line, step, process, date }: LineOut, dates: StoredJobDate[]): InstallLine {
  const isPut = date && date._id === step?.dayId;
  // A step put on the next install without a start time just follows the job, so it has no slot. A
  // start time, or any other day, makes one.
  const isOwn = isPut && (step.from || date !== nextOf(dates, { kind: "install" }));
  return {
    itemId: line._id,
    name: line.name,
    stepId: step?._id,
    step: process?.name,
    dayId: date?._id,
    code: lineCode(line.attributes),
    slot: isOwn ? { day: date.day, from: step.from, to: step.to } : undefined,
    addsStep: !step || undefined,
  };
}
