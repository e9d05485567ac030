import type { InstallLine } from "../../../src/records/install-days";
import { phaseOf } from "../../../src/records/status-words";
import type { Instant } from "../../../src/records/time";
import type { Visit, Writer } from "../../engine/store";
import { entities, jobOf } from "../entities/tables";
import { changeDates, datesOf, dayOfStep, dayWithoutStep, withTick } from "../job-dates/dates-of-jobs";
import type { StoredJobDate } from "../job-dates/rows";
import { linesToMake } from "../lines/job-lines";
import { processes } from "../processes/tables";
import { deliveryStepsOf, installStepsOf } from "../routes/line-steps";
import { phaseOfLine } from "../routes/phases";
import type { StoredStep } from "../routes/rows";
import { steps } from "../routes/tables";
import { installLinesOf } from "./install-lines";

/** Whoever ticks off an install or a delivery has done it with what was ready for it. Unticked, that is to do again. */
export function tickLinesOn(date: StoredJobDate, done: boolean, records: Writer, { now, staff }: Visit): void {
  const dates = datesOf(records.get(entities, date.jobId), records);
  const waiting = date.kind === "delivery" ? "to_deliver" : "to_install";
  for (const { itemId, stepId } of linesOn(date, dates, records)) {
    if (!stepId) continue;
    const { doneAt } = records.get(steps, stepId);
    if (done && !doneAt && phaseOfLine(records.get(entities, itemId), records) === waiting)
      records.patch(steps, stepId, { doneAt: now, doneBy: staff._id });
    if (!done && doneAt && doneAt === date.doneAt)
      records.patch(steps, stepId, { doneAt: undefined, doneBy: undefined });
  }
}

/** An install or a delivery is done with the last line on its day, and to be done again once one of them is. */
export function settleDays(records: Writer, now: Instant, ticked: StoredStep[]): void {
  for (const { _id, itemId, processId } of ticked) {
    const { type } = records.get(processes, processId);
    if (type !== "install" && type !== "delivery") continue;
    const { _id: jobId } = jobOf(records.get(entities, itemId), records);
    const step = records.get(steps, _id);
    changeDates(records, jobId, now, (dates) => {
      const day = dayOfStep(step, dates, type);
      if (!day) return dates;
      const done = Boolean(
        step.doneAt && (day.done || linesOn(day, dates, records).every((line) => isOut(line, records))),
      );
      return done === Boolean(day.done) ? dates : withTick(dates, day._id, done ? now : undefined);
    });
  }
}

type LineOut = Pick<InstallLine, "itemId" | "stepId">;

/** The lines that go up or are delivered on a day, each with its step for that where it has one. */
function linesOn({ _id, jobId, kind }: StoredJobDate, dates: StoredJobDate[], records: Writer): LineOut[] {
  if (kind !== "delivery") return installLinesOf(jobId, dates, records).filter(({ dayId }) => dayId === _id);
  return linesToMake(jobId, records).flatMap(({ _id: itemId }): LineOut[] => {
    const deliveries = deliveryStepsOf(itemId, records);
    if (!deliveries.length && !installStepsOf(itemId, records).length)
      return dayWithoutStep(dates)?._id === _id ? [{ itemId }] : [];
    return deliveries.flatMap(({ step }) =>
      dayOfStep(step, dates, kind)?._id === _id ? { itemId, stepId: step._id } : [],
    );
  });
}

/** What has no step for it goes along as soon as it is made. */
function isOut({ itemId, stepId }: LineOut, records: Writer): boolean {
  if (stepId) return Boolean(records.get(steps, stepId).doneAt);
  const { group } = phaseOf({ phase: phaseOfLine(records.get(entities, itemId), records) });
  return group === "out" || group === "done";
}
