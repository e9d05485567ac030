import type { ClockTime, Day, Instant } from "../../../src/records/time";
import type { Row } from "../../engine/table";

/** A to-do as the business keeps it. */
export interface StoredTodo extends Row {
  /** As it was typed. */
  typed: string;
  /** The tidier words, which show from `tidiedAt` on. */
  tidied?: string;
  tidiedAt?: Instant;
  byUserId: string;
  madeAt: Instant;
  done?: { at: Instant; userId: string };
  dueDay?: Day;
  dueTime?: ClockTime;
  jobId?: string;
  userIds: string[];
}
