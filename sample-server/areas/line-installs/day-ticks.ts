import { phaseOf } from "../../../src/records/status-words";
import type { Instant } from "../../../src/records/time";
import type { Visit, Writer } from "../../engine/store";
import { entities, jobOf } from "../entities/tables";
import { changeDates, datesOf, dayOfStep, withTick } from "../job-dates/dates-of-jobs";
import type { StoredJobDate } from "../job-dates/rows";
import { processes } from "../processes/tables";
import { phaseOfLine } from "../routes/phases";
import { pointAfter } from "../routes/points";
import type { StoredStep } from "../routes/rows";
import { steps } from "../routes/tables";
import { type LineOut, linesOn } from "./lines-out";

/** Whoever ticks off an install or a delivery has done it with what was ready for it. Unticked, that is to do again. */
export function tickLinesOn(date: StoredJobDate, done: boolean, records: Writer, { now, staff }: Visit): void {
  const dates = datesOf(records.get(entities, date.jobId), records);
  for (const { line, step } of linesOn(date, dates, records)) {
    if (!step) continue;
    if (done && !step.doneAt && phaseOf({ phase: phaseOfLine(line, records) }).group === "out")
      records.patch(steps, step._id, { doneAt: now, doneBy: staff._id, dayId: date._id });
    if (!done && step.doneAt && step.doneAt === date.doneAt)
      records.patch(steps, step._id, { doneAt: undefined, doneBy: undefined });
  }
}

/**
 * An install or a delivery is done with the last line on its day, and to be done again once one of them is. Takes the
 * steps as they were before they were ticked, or unticked.
 */
export function settleDays(records: Writer, now: Instant, turned: StoredStep[]): void {
  for (const step of turned) {
    const process = records.get(processes, step.processId);
    if (pointAfter(process) !== "done") continue;
    const { _id: jobId } = jobOf(records.get(entities, step.itemId), records);
    changeDates(records, jobId, now, (dates) => {
      const day = dayOfStep({ step, process }, dates);
      if (!day) return dates;
      const isTicked = Boolean(records.get(steps, step._id).doneAt);
      // What is out stays with the day on which it went.
      if (isTicked) records.patch(steps, step._id, { dayId: day._id });
      const done = isTicked && (day.done || linesOn(day, dates, records).every((out) => isOut(out, records)));
      return done === Boolean(day.done) ? dates : withTick(dates, day._id, done ? now : undefined);
    });
  }
}

/** What has no step for it goes along as soon as it is made. */
function isOut({ line, step }: LineOut, records: Writer): boolean {
  if (step) return Boolean(step.doneAt);
  const { group } = phaseOf({ phase: phaseOfLine(line, records) });
  return group === "out" || group === "done";
}
