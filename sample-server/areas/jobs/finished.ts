import type { PhaseKey } from "../../../src/records/status-words";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { datesOf } from "../job-dates/dates-of-jobs";
import type { StoredJobDate } from "../job-dates/rows";
import { linesToMake } from "../lines/job-lines";
import { phaseOfLine } from "../routes/phases";

const MADE: readonly PhaseKey[] = ["ready", "installed", "delivered", "done"];
/** Nobody ticks off a deadline once it is met, nor the customer's own event. A site measure is ours. */
const isToTick = ({ kind, type }: StoredJobDate): boolean =>
  kind !== "ready_by" && kind !== "artwork_due" && (kind !== "event" || type !== undefined);

/** Whether all of a job is made, and ticked off. */
export function isFinished(job: StoredEntity, visit: Visit): boolean {
  const lines = linesToMake(job._id, visit);
  const open = datesOf(job, visit).filter((date) => !date.done && isToTick(date));
  return lines.length > 0 && !open.length && lines.every((line) => MADE.includes(phaseOfLine(line, visit)));
}
