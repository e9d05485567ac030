import type { ShelfEntry } from "./folders";
import type { Instant } from "./time";

/** A job that the business does often, to start others from. Its names may hold blanks: "{venue_name} entry banner". */
export interface JobTemplate extends ShelfEntry {
  description?: string | null;
  customerName?: string | null;
  venueName?: string | null;
  /** Where at the venue. */
  zoneName?: string | null;
  lineNames?: string[];
  lineCount?: number;
  /** How often the business has done the job. */
  timesSeen?: number;
  createdAt?: Instant;
}
