/*
 * Knows the work hours, in the time zone of the machine.
 */
import { isWeekend } from "date-fns/isWeekend";
import { subDays } from "date-fns/subDays";
import type { Span } from "../../../src/records/location";
import type { Instant } from "../../../src/records/time";

/**
 * Must say the same as workHours, which doesn't read it.
 */
export const HOURS_TEXT = "Monday to Friday, 7 am to 5 pm";

export const workHours = (day: Date): Span[] =>
  isWeekend(day) ? [] : [{ from: new Date(day).setHours(7, 0, 0, 0), to: new Date(day).setHours(17, 0, 0, 0) }];

export const isInHours = (now: Instant): boolean =>
  workHours(new Date(now)).some(({ from, to }) => from <= now && now < to);

/** The last moment in work hours until now. */
export function lastAtWork(now: Instant, day = new Date(now)): Instant {
  // Before 7:00 or on a weekend it tries the day before: Monday 6:30 gives Friday 17:00.
  const [hours] = workHours(day);
  return hours && hours.from <= now ? Math.min(now, hours.to) : lastAtWork(now, subDays(day, 1));
}
