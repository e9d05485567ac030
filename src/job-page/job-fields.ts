import { labelFor } from "@/records/attributes";
import type { AttributeDef, EntityAttributes } from "@/records/entities";
import { jobDateHere } from "@/records/kept-days";
import type { Instant } from "@/records/time";
import { datesWords, isEntry } from "@/screen-kit/days/day-words";
import { day, dayTime, toDate } from "@/screen-kit/words";

/** The dates that every job may have, in their order. */
export const JOB_DATE_KEYS = [
  { key: "due_date", label: "Due" },
  { key: "install_date", label: "Install" },
  { key: "event_date", label: "Event" },
  { key: "delivery_date", label: "Delivery" },
  { key: "artwork_due_date", label: "Artwork due" },
] as const;

/** Hidden from roles that work on site. */
export const OFFICE_DATE_KEYS: readonly string[] = ["created_at", "job_date", "due_date", "joblist_due_date"];

/** Shown also while they are empty, so that they can be filled in. */
const ALWAYS_SHOWN: readonly string[] = ["due_date", "install_date"];

const DATE_TYPES: readonly unknown[] = ["date", "datetime", "dates"];
const NAMED_LIKE_DATES = /(_date|_day)$|^(bump_in|bump_out|strike)(_.+)?$/;

/** Smaller numbers are seconds, years or counts. */
const FIRST_INSTANT = 10_000_000_000;

/** One of a job's dates. */
export interface JobDateFact {
  key: string;
  label: string;
  at?: Instant;
  /** All days of an attribute that holds several. */
  words?: string;
}

/** The instant that an attribute holds, if it holds one. */
export function dateOf(value: unknown): Instant | undefined {
  const at = toDate(value)?.getTime();
  return at !== undefined && at > FIRST_INSTANT ? at : undefined;
}

/** Every date among a job's attributes, earliest first; those still empty come last. */
export function jobDates(attributes: EntityAttributes, defs: readonly AttributeDef[] = []): JobDateFact[] {
  const keys = new Set<string>([
    ...JOB_DATE_KEYS.map(({ key }) => key),
    ...defs.filter(({ type }) => DATE_TYPES.includes(type)).map(({ key }) => key),
    ...Object.keys(attributes).filter((key) => NAMED_LIKE_DATES.test(key)),
  ]);
  return [...keys]
    .map((key): JobDateFact => {
      const def = defs.find((one) => one.key === key);
      const dated = def?.type === "dates" ? severalDays(attributes[key]) : { at: oneDate(key, attributes[key]) };
      return { key, label: labelOf(key, def), ...dated };
    })
    .filter(({ key, at }) => at !== undefined || ALWAYS_SHOWN.includes(key))
    .sort((a, b) => (a.at ?? Number.MAX_VALUE) - (b.at ?? Number.MAX_VALUE));
}

/** Only what is called a date is a day; others, such as when a sign comes down, may well be late in the evening. */
function oneDate(key: string, value: unknown): Instant | undefined {
  const at = dateOf(value);
  return at && key.endsWith("_date") ? jobDateHere(at) : at;
}

function severalDays(value: unknown): Pick<JobDateFact, "at" | "words"> {
  const days = Array.isArray(value) ? value.filter(isEntry).map(({ day }) => day) : [];
  const [first] = days.sort();
  return { at: dateOf(first ?? value), words: datesWords(value) };
}

/**
 * When a job's date is, in words. A job is due on a day, whatever the time it was kept with: nine o'clock in Sydney is
 * eight in Brisbane.
 */
export const dateWords = (key: string, at: unknown, now: Instant): string =>
  key.endsWith("due_date") ? day(at, now) : dayTime(at, now);

const labelOf = (key: string, def?: AttributeDef): string =>
  JOB_DATE_KEYS.find((named) => named.key === key)?.label ?? def?.label ?? labelFor(key).replace(/ date$/i, "");
