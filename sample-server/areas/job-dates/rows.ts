import type { JobDateKind } from "../../../src/records/job-dates";
import type { ClockTime, Day, Instant } from "../../../src/records/time";
import type { Row } from "../../engine/table";

/** A date of a job as the business keeps it. Install days and bump outs are dates like all others. */
export interface StoredJobDate extends Row {
  jobId: string;
  kind: JobDateKind;
  /** The key of one of the business's own types. */
  type?: string;
  day: Day;
  from?: ClockTime;
  to?: ClockTime;
  tbc?: boolean;
  approx?: boolean;
  done?: boolean;
  /** When it was ticked off. */
  doneAt?: Instant;
  note?: string;
  userIds?: string[];
}
