import type { Instant } from "./time";

/** One request within a voice call. */
export interface CallAsk {
  asked?: string;
  said?: string;
  /** What the assistant looked up or changed. */
  done?: { summary: string; jobId?: string }[];
  /** The set of changes that can be taken back. */
  undo?: string;
  undone?: boolean;
}

/** A voice call of the signed-in user with the assistant. */
export interface CompanionCall {
  _id: string;
  at: Instant;
  seconds: number;
  /** It is still going on. */
  live: boolean;
  /** "phone" for this app; anything else is the user's computer. */
  surface: string;
  asks?: CallAsk[];
  jobs?: { id: string; label: string }[];
}

export interface CompanionSettings {
  /** Talking to the assistant is switched on for the business. */
  available: boolean;
  thisMonth: { calls: number; minutes: number };
  /** The key of the chosen level. */
  intelligence: string;
  levels: { key: string; label: string; blurb: string }[];
}
