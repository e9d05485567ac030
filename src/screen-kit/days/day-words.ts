import { format } from "date-fns/format";
import { parseISO } from "date-fns/parseISO";
import type { DateEntry } from "@/records/date-entry";
import { type Day, type Instant, isDay } from "@/records/time";
import { joined } from "@/words/joined";

/** A day in a pattern of the date library's: "EEEE d MMMM yyyy". A text that is no day stays as it is. */
export const dayAs = (day: string, pattern: string): string => (isDay(day) ? format(parseISO(day), pattern) : day);

/** "Thu 6 Mar 2025" */
export const fullDay = (day: string): string => dayAs(day, "EEE d MMM yyyy");

/** "Thu 6 Mar", or long "Thursday 6 March", with the year when it isn't this one. A text that is no day stays as it is. */
export function dayWords(day: string, isLong = false, now: Instant = Date.now()): string {
  const year = Number(day.slice(0, 4)) === new Date(now).getFullYear() ? "" : " yyyy";
  return dayAs(day, `${isLong ? "EEEE d MMMM" : "EEE d MMM"}${year}`);
}

/** "5 Mar 2025". A text that is no day stays as it is. */
export const dayText = (day?: string): string | undefined => (day ? dayAs(day, "d MMM yyyy") : undefined);

/** "7 am" or "7:30 am". */
export function clockWords(time: string): string {
  const [, hours, minutes] = /^(\d{1,2}):(\d{2})/.exec(time) ?? [];
  if (!hours) return time;
  const hour = Number(hours);
  return `${hour % 12 || 12}${minutes === "00" ? "" : `:${minutes}`} ${hour < 12 ? "am" : "pm"}`;
}

/** "9–11:30 am", "11 am – 2 pm" or "from 7 am"; nothing without a start. */
export function timeWords({ from, to }: { from?: string; to?: string }): string | undefined {
  if (!from) return undefined;
  const start = clockWords(from);
  if (!to) return `from ${start}`;
  const finish = clockWords(to);
  const sameHalfOfDay = start.slice(-3) === finish.slice(-3);
  return sameHalfOfDay ? `${start.slice(0, -3)}–${finish}` : `${start} – ${finish}`;
}

export const isEntry = (value: unknown): value is DateEntry =>
  typeof value === "object" && value !== null && "day" in value && isDay(value.day);

/** All days of an attribute of type "dates", first to last; nothing when it holds none. */
export function datesWords(value: unknown, now?: Instant): string | undefined {
  if (!Array.isArray(value)) return undefined;
  const place = (entry: DateEntry) => `${entry.day} ${entry.from ?? ""}`;
  const words = value
    .filter(isEntry)
    .sort((a, b) => place(a).localeCompare(place(b)))
    .map((entry) => joined([dayWords(entry.day, false, now), timeWords(entry)], " "));
  return words.join(" · ") || undefined;
}

/** What an install day is called among the job's `count` days. */
export function dayTitle(day: { n: number; name?: string; kind?: string }, count: number): string {
  return count > 1 || day.kind === "bump_out" ? day.name || `Install day ${day.n}` : "Install day";
}

/** "The 3 lines on it", of an install day. */
export const linesOnIt = (count: number): string => (count === 1 ? "The 1 line on it" : `The ${count} lines on it`);

/** Says that the lines on an install day move with it; nothing when it is empty or stays where it was. */
export const linesMoveTo = (day: Day, count: number, from?: string): string | undefined =>
  count > 0 && isDay(from) && from !== day ? `${linesOnIt(count)} move to ${dayAs(day, "EEE d MMM")} too.` : undefined;
