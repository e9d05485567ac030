import type { PageAnswer, PageSlot } from "../../../src/records/artwork-pages";
import type { StoredFile } from "../../../src/records/files";
import type { ProofAnswer } from "../../../src/records/line-files";
import type { Instant } from "../../../src/records/time";

/** A file that the business keeps itself, with the record that it is kept on. */
export interface KeptFile extends StoredFile, ProofAnswer {
  /** A file of a line names the line's job here and the line as `itemId`. */
  entityId: string;
  /** How many pages a sample drawing has; one, unless it says otherwise. */
  pages?: number;

  /** Of a print file. */
  side?: string;
  version?: number;
  approvalNote?: string;
  /** Zovri made it, from a file of the customer's. */
  madeFrom?: string;
  /** It wasn't sure of it, so somebody looks at it before the customer does. */
  isUnsure?: boolean;
  /** What the customer said of its pages, by their numbers. */
  answers?: Record<string, PageAnswer & { at: Instant }>;

  /** It may belong to another line. */
  doubt?: { words: string; suggestedId?: string };
  /** What somebody has said that its pages are. */
  slots?: PageSlot[];
  /** Nobody wants to be asked about its pages. */
  isLeftAsIs?: boolean;
}
