/*
 * Works out when an event falls within a range. readRule turns the rule's text into a test for a
 * day, a count and an end. occurrencesOf then walks day by day from the first occurrence, not from
 * the start of the range, because a COUNT includes the times before it.
 */
import { addDays } from "date-fns/addDays";
import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import { differenceInCalendarMonths } from "date-fns/differenceInCalendarMonths";
import { differenceInCalendarWeeks } from "date-fns/differenceInCalendarWeeks";
import { parseISO } from "date-fns/parseISO";
import type { Instant } from "../../../src/records/time";
import type { StoredEvent } from "./rows";

interface Occurrence {
  startAt: Instant;
  endAt: Instant;
}

type Series = Pick<StoredEvent, "startAt" | "endAt" | "rrule">;

/** When an event falls between two instants. One that began before and still lasts counts, too. */
export function occurrencesOf({ startAt, endAt, rrule }: Series, from: Instant, to: Instant): Occurrence[] {
  // Touching isn't enough: what ends just at `from` or starts just at `to` is left out.
  const isWanted = (one: Occurrence) => one.startAt < to && one.endAt > from;
  if (!rrule) return [{ startAt, endAt }].filter(isWanted);
  const { falls, count, until } = readRule(rrule, startAt);
  const found: Occurrence[] = [];
  let times = 0;
  for (let day = 0; times < count; day += 1) {
    // By the calendar, so that nine o'clock stays nine o'clock when the clocks change.
    const start = addDays(startAt, day);
    // This also ends the walk for a rule without an end, and for one whose FREQ isn't known and so
    // never falls.
    if (start.getTime() >= Math.min(to, until)) break;
    if (!falls(start)) continue;
    times += 1;
    found.push({ startAt: start.getTime(), endAt: addDays(endAt, day).getTime() });
  }
  // Filtered last, so that earlier times have used up the count. Fourteen daily times from day -9
  // end on day 4, however late the range starts.
  return found.filter(isWanted);
}

const WEEKDAYS = ["SU", "MO", "TU", "WE", "TH", "FR", "SA"];

/** Reads as much of a rule as the sample events and the app's own choices need. */
function readRule(rrule: string, first: Instant) {
  const parts = new Map(
    rrule
      .replace("RRULE:", "")
      .split(";")
      .map((part) => part.split("=") as [string, string]),
  );
  const interval = Number(parts.get("INTERVAL") ?? 1);
  // Without BYDAY a weekly rule falls on the weekday of its first time.
  const weekdays = parts.get("BYDAY")?.split(",") ?? [WEEKDAYS[new Date(first).getDay()]];
  const isEach = (gone: number) => gone % interval === 0;
  const isSameDate = (day: Date) => day.getDate() === new Date(first).getDate();
  const kinds: Record<string, (day: Date) => boolean> = {
    DAILY: (day) => isEach(differenceInCalendarDays(day, first)),
    // Weeks are counted from Monday. With INTERVAL=2 the rest of the first week still counts, and
    // the Monday after it begins a week that is skipped.
    WEEKLY: (day) =>
      weekdays.includes(WEEKDAYS[day.getDay()]) && isEach(differenceInCalendarWeeks(day, first, { weekStartsOn: 1 })),
    // A month without that date is skipped, so the 31st doesn't slide to the 30th.
    MONTHLY: (day) => isSameDate(day) && isEach(differenceInCalendarMonths(day, first)),
    // 24 months make 2 years, while 18 make 1.5, which leaves a remainder and doesn't count.
    YEARLY: (day) => isSameDate(day) && isEach(differenceInCalendarMonths(day, first) / 12),
  };
  // The date alone is read. 20250601 becomes midnight at the start of 2 June, so all of 1 June
  // still counts.
  const until = parts.get("UNTIL")?.slice(0, 8);
  return {
    falls: kinds[parts.get("FREQ") ?? ""] ?? (() => false),
    count: Number(parts.get("COUNT") ?? Number.POSITIVE_INFINITY),
    until: until ? addDays(parseISO(until), 1).getTime() : Number.POSITIVE_INFINITY,
  };
}
