import type { JobDateKind } from "../../../src/records/job-dates";
import type { PhaseKey } from "../../../src/records/status-words";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { datesOf } from "../job-dates/dates-of-jobs";
import { linesToMake } from "../lines/job-lines";
import { phaseOfLine } from "../routes/phases";

const MADE: readonly PhaseKey[] = ["ready", "installed", "delivered", "done"];
/** Nobody ticks off a day by which something had to be there once it is. */
const DEADLINES: readonly JobDateKind[] = ["ready_by", "artwork_due"];

/** Whether all of a job is made, and ticked off. */
export function isFinished(job: StoredEntity, visit: Visit): boolean {
  const lines = linesToMake(job._id, visit);
  const open = datesOf(job, visit).filter(({ kind, done }) => !done && !DEADLINES.includes(kind));
  return lines.length > 0 && !open.length && lines.every((line) => MADE.includes(phaseOfLine(line, visit)));
}
