import type { ThreadSummary } from "../../../src/records/entities";

/** An e-mail conversation, with the records that it is filed on. */
export interface StoredThread extends ThreadSummary {
  /** A key of `THREAD_STATES`. */
  state: string;
  filedOn: string[];
}
