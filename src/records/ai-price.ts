export type Confidence = "high" | "medium" | "low";

/** A line of an earlier job that a price was worked out from. */
export interface AiPastLine {
  id: string;
  job?: string;
  words?: string;
  customer?: string;
  /** When, in the server's words. */
  on?: string;
  total?: number;
  /** How many that price was for. */
  qty?: number;
  jobId?: string;
}

/** The price that the server's pricing assistant has worked out for a line. Money is in dollars ex GST. */
export interface AiPrice {
  /** "working", "done", "no_credits"; any other word means that pricing failed. */
  state: string;
  problem?: string;
  /** Of the whole line; 0 or missing means no price. */
  total?: number;
  confidence?: Confidence;
  why?: string;
  low?: number;
  high?: number;
  choice?: string;
  adjustments?: { name: string; effect: string }[];
  from?: AiPastLine[];
  /** It has been put on the line. */
  applied?: boolean;
  /** The line keeps its own price. */
  kept?: boolean;
}
