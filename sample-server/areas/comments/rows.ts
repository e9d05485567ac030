import type { CommentTarget, CommentVisibility } from "../../../src/records/comments";
import type { Instant } from "../../../src/records/time";
import type { Row } from "../../engine/table";

/** A comment as the business keeps it. */
export interface StoredComment extends Row, CommentTarget {
  jobId: string;
  threadId: string;
  at: Instant;
  body: string;
  /** The member of staff who wrote it; the customer's have a name instead. */
  userId?: string;
  customerName?: string;
  visibility: CommentVisibility;
  resolvedAt?: Instant;
  /** Who has put which emoji under it. */
  reactions: { emoji: string; userId: string }[];
}
