import type { ClockTime, Day } from "./time";

/** The built-in kinds of a job's dates, in the order they are offered. */
export const KIND_WORDS = {
  install: { label: "Install", hint: "We put it up on site" },
  bump_out: { label: "Bump out", hint: "We take it down or collect it after" },
  pickup: { label: "Pickup", hint: "The customer collects it from us" },
  delivery: { label: "Delivery", hint: "We drop it off" },
  event: { label: "Event", hint: "Their event or opening" },
  ready_by: { label: "Ready by", hint: "When it has to be finished in the workshop" },
  artwork_due: { label: "Artwork due", hint: "When their artwork has to reach us" },
} as const satisfies Record<string, { label: string; hint: string }>;
export type JobDateKind = keyof typeof KIND_WORDS;

/** One of the dates on a job. */
export interface JobDate {
  id: string;
  kind: JobDateKind;
  /** The key of its type when that isn't simply its kind's. */
  typeKey?: string;
  name: string;
  day: Day;
  from?: ClockTime;
  to?: ClockTime;
  /** To be confirmed. */
  tbc?: boolean;
  approx?: boolean;
  /** It is the job's due date, too. */
  alsoDue?: boolean;
  people?: { userId?: string; name: string }[];
  note?: string;
  /** What the server thinks of the day, and a better one. */
  nudge?: { message: string; suggest: Day };
  done?: boolean;
  /** How many lines are booked on it. */
  lines?: number;
}

/** A type of date that can be put on a job: a built-in kind, or one of the business's own. */
export interface JobDateType {
  key: string;
  kind: JobDateKind;
  label: string;
  hint: string;
  icon: string;
  colour: string;
  offered: boolean;
  builtIn: boolean;
}
