import type { ShelfEntry } from "./folders";
import type { Instant } from "./time";

/** A job that the business does often, to start others from. Its names may hold blanks: "{venue_name} entry banner". */
export interface JobTemplate extends ShelfEntry {
  description?: string;
  customerName?: string;
  venueName?: string;
  /** Where at the venue. */
  zoneName?: string;
  lineNames?: string[];
  lineCount?: number;
  /** How often the business has done the job. */
  timesSeen?: number;
  createdAt?: Instant;
}
