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
} as const satisfies Record<string, Pick<JobDateType, "label" | "hint">>;
export type JobDateKind = keyof typeof KIND_WORDS;

/** What each kind is drawn with. */
const KIND_LOOKS: Record<JobDateKind, Pick<JobDateType, "icon" | "colour">> = {
  install: { icon: "hammer", colour: "sky" },
  bump_out: { icon: "takedown", colour: "orange" },
  pickup: { icon: "store", colour: "emerald" },
  delivery: { icon: "truck", colour: "teal" },
  event: { icon: "party", colour: "violet" },
  ready_by: { icon: "clock", colour: "amber" },
  artwork_due: { icon: "palette", colour: "pink" },
};

export const isJobDateKind = (value: unknown): value is JobDateKind =>
  typeof value === "string" && Object.hasOwn(KIND_WORDS, value);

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
  people?: { userId?: string; name?: string }[];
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

/** The types that every business has: one for each kind. */
export const BUILT_IN_TYPES: JobDateType[] = Object.keys(KIND_WORDS)
  .filter(isJobDateKind)
  .map((kind) => ({ key: kind, kind, offered: true, builtIn: true, ...KIND_WORDS[kind], ...KIND_LOOKS[kind] }));

/** A date for a job that is still to be made. */
export interface NewJobDate {
  kind: JobDateKind;
  /** The key of one of the business's own types. */
  type?: string;
  day: Day;
  tbc?: true;
  /** It is chosen, but not added yet. */
  begun?: true;
}

/** A date as the calendar reads it, with the job it is on. */
export interface DatedJobDate extends Omit<JobDate, "people"> {
  jobId: string;
  /** The job's name. */
  job: string;
  number?: number;
  stage?: string;
  people: string[];
  /** The job's attribute that this date stands for. */
  replaces?: string;
}

/** What the server thinks of a day that was just saved. */
export interface SavedDate {
  id: string;
  nudge?: JobDate["nudge"];
}

/** Who can be put on a date; `why` says in a few words what speaks for them. */
export interface DatePeople {
  everyone: { userId: string; name?: string }[];
  suggested: { userId: string; name?: string; why: string }[];
}

/** Where a job's dates go when it is made again. */
export interface DatesPlan {
  /** The date that all others move with; missing when there are none. */
  anchor?: { label?: string; day: Day; suggest: Day };
  /** What to look out for. */
  check: string[];
  /** Each date and where it would be, once a day was given. */
  moved?: { key: string; label: string; day: Day; now: Day }[];
  /** By how many days they move. */
  days?: number;
  /** The job that a template was made from. */
  fromJob?: string;
}
