/*
 * Turns the finished steps of the sample into timeline entries, keeping those whose line belongs
 * to a job in progress and dropping the rest.
 */
import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import { format } from "date-fns/format";
import type { ClockTime } from "../../../src/records/time";
import type { Business } from "../../engine/business";
import { SAMPLE_JOBS } from "../entities/sample/jobs";
import { lineSeeds } from "../entities/sample/lines";
import { sampleProcesses } from "../processes/sample";
import { sampleSteps } from "../routes/sample";
import type { SampleChange } from "./rows";

/** Somebody has ticked off each step that is done on the jobs in production. */
export function tickedSteps(business: Business): SampleChange[] {
  const names = new Map(sampleProcesses().map(({ _id, name }) => [_id, name]));
  const beingMade = SAMPLE_JOBS.filter(({ stage }) => stage === "in_progress");
  const lines = new Set(beingMade.flatMap((job) => lineSeeds(job).map(({ _id }) => _id)));
  const today = business.at(0, "00:00");
  // The size is set to "usual" whatever the business has, so the history doesn't grow with it. The
  // day is a difference in calendar days, not in spans of 24 hours: a step done at 16:40 yesterday
  // gives -1 and "16:40", even when it is only 09:00 now.
  return sampleSteps({ ...business, size: "usual" }).flatMap(
    ({ _id: id, itemId: entityId, processId, doneAt, doneBy: by }): SampleChange | [] =>
      doneAt && lines.has(entityId)
        ? {
            id,
            entityId,
            at: [differenceInCalendarDays(doneAt, today), format(doneAt, "HH:mm") as ClockTime],
            by,
            kind: "steps",
            summary: `Ticked ${names.get(processId)}`,
          }
        : [],
  );
}
