import type { Instant } from "./time";

/** What a comment is about: a whole job, or one of its lines. */
export interface CommentTarget {
  targetKind: "project" | "item";
  targetId: string;
}

/** Who reads a conversation: "party" is the customer, too, "internal" the staff alone. */
export type CommentVisibility = "party" | "internal";

/** One emoji that people have put under a comment. */
export interface CommentEmoji {
  emoji: string;
  count: number;
  names: string[];
  /** Whether this user is among them. */
  mine: boolean;
}

export interface JobComment extends CommentTarget {
  _id: string;
  /** The conversation's id, which is that of its first comment. */
  threadId: string;
  at: Instant;
  body: string;
  authorName: string;
  /** "customer" for what was written on the job's customer page; anything else is staff. */
  authorKind: string;
  /** Written by this user. */
  mine: boolean;
  /** This and `resolvedAt` count on a conversation's first comment only. */
  visibility: CommentVisibility;
  resolvedAt?: Instant;
  reactions?: readonly CommentEmoji[];
}

/** Every comment on a job and its lines. */
export interface JobComments {
  comments: JobComment[];
  /** The names of what they are about, by id: a line may have left the job since. */
  targets: Record<string, string>;
}
