import type { Approval } from "./approvals";
import type { FieldSuggestion, JobLevelSuggestion } from "./job-suggestions";
import type { Instant } from "./time";

/** New work that the server has read out of the mail. */
export interface FeedRequest {
  id: string;
  title: string;
  from?: string;
  /** What is asked for. */
  pieces?: string[];
  summary?: string;
  /** Something urgent about it. */
  alert?: string;
  soon?: boolean;
  /** How many days the sender has waited for a quote. */
  waitingDays?: number;
  chased?: boolean;
  /** Why it is here. */
  reasons?: string[];
}

export interface FeedAlert {
  id: string;
  title: string;
  body?: string;
  /** "info", or something to act on. */
  severity?: string;
  kind?: string;
  claimedBy?: string;
  claimedName?: string;
}

/** A quote that somebody waits for. */
export interface FeedQuoteOwed {
  customer?: string;
  askedAt: Instant;
  chased?: boolean;
  /** Where it is made, as a web link. */
  href?: string;
}

/** An e-mail conversation that waits for an answer. */
export interface FeedReplyOwed {
  threadId: string;
  subject?: string;
  from?: string;
  /** A line of the message that waits. */
  line?: string;
}

export interface FeedJob {
  id: string;
  name: string;
  number?: number;
  stage?: string;
  customer?: string;
  /** The date that matters now, as the job keeps it, and which one it is. */
  date?: string | Instant;
  dateKey?: string;
  dateLabel?: string;
  canBeOverdue?: boolean;
}

interface Card<Kind extends string> {
  /** The same on every read, for as long as the card is there. */
  key: string;
  kind: Kind;
  at: Instant;
  /** For the assistant; it goes back as it came. */
  ask?: unknown;
}

export type RequestFeedCard = Card<"request"> & { request: FeedRequest };
export type JobFeedCard = Card<"job"> & {
  job: FeedJob;
  alerts?: FeedAlert[];
  quote?: FeedQuoteOwed;
  replies?: FeedReplyOwed[];
  fields?: FieldSuggestion[];
  whole?: JobLevelSuggestion[];
};
type AlertFeedCard = Card<"alert"> & { alert: FeedAlert };
export type ReplyFeedCard = Card<"reply"> & { reply: FeedReplyOwed };
export type ApprovalFeedCard = Card<"approval"> & { approval: Approval };

/** One thing that waits on the manager. */
export type FeedCard = RequestFeedCard | JobFeedCard | AlertFeedCard | ReplyFeedCard | ApprovalFeedCard;
export type FeedKind = FeedCard["kind"];

export interface FeedNews {
  cards: FeedCard[];
  /** How many there are of each kind. */
  counts?: Partial<Record<FeedKind, number>>;
  /** What couldn't be read this time, in words. */
  missing?: string[];
}
