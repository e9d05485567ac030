import type { InstallLine } from "../../../src/records/install-days";
import { phaseOf } from "../../../src/records/status-words";
import type { Instant } from "../../../src/records/time";
import type { Visit, Writer } from "../../engine/store";
import { entities, jobOf } from "../entities/tables";
import { changeDates, datesOf, dayOfStep, withTick } from "../job-dates/dates-of-jobs";
import type { StoredJobDate } from "../job-dates/rows";
import { processes } from "../processes/tables";
import { phaseOfLine } from "../routes/phases";
import type { StoredStep } from "../routes/rows";
import { steps } from "../routes/tables";
import { installLinesOf } from "./install-lines";

/** Whoever ticks off an install has put up what was ready for it. Unticked, that has to go up again. */
export function putUpOn(date: StoredJobDate, done: boolean, records: Writer, { now, staff }: Visit): void {
  const dates = datesOf(records.get(entities, date.jobId), records);
  for (const { itemId, stepId, dayId } of installLinesOf(date.jobId, dates, records)) {
    if (!stepId || dayId !== date._id) continue;
    const { doneAt } = records.get(steps, stepId);
    if (done && !doneAt && phaseOfLine(records.get(entities, itemId), records) === "to_install")
      records.patch(steps, stepId, { doneAt: now, doneBy: staff._id });
    if (!done && doneAt && doneAt === date.doneAt)
      records.patch(steps, stepId, { doneAt: undefined, doneBy: undefined });
  }
}

/** An install is done with the last line that goes up on its day, and to be done again once one of them is. */
export function settleInstalls(records: Writer, now: Instant, ticked: StoredStep[]): void {
  const installs = ticked.filter(({ processId }) => records.get(processes, processId).type === "install");
  for (const { _id, itemId } of installs) {
    const { _id: jobId } = jobOf(records.get(entities, itemId), records);
    const step = records.get(steps, _id);
    changeDates(records, jobId, now, (dates) => {
      const day = dayOfStep(step, dates);
      const lines = installLinesOf(jobId, dates, records).filter(({ dayId }) => dayId === day?._id);
      const done = Boolean(step.doneAt && (day?.done || lines.every((line) => isUp(line, records))));
      return !day || done === Boolean(day.done) ? dates : withTick(dates, day._id, done ? now : undefined);
    });
  }
}

/** What has no install step goes along as soon as it is made. */
function isUp({ itemId, stepId }: InstallLine, records: Writer): boolean {
  if (stepId) return Boolean(records.get(steps, stepId).doneAt);
  const { group } = phaseOf({ phase: phaseOfLine(records.get(entities, itemId), records) });
  return group === "out" || group === "done";
}
