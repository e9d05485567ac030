import { startOfDay } from "date-fns/startOfDay";
import type { Instant } from "./time";

const HALF_DAY = 12 * 60 * 60 * 1000;

/**
 * The phone's midnight of a day that is kept as the midnight it began with where it was picked. Further west that moment
 * is still in the day before.
 */
export const midnightHere = (midnight: Instant): Instant => startOfDay(midnight + HALF_DAY).getTime();

/**
 * A span of the phone's days, for reads of what stands on a day. The server looks from its own midnights, which would cut off
 * the first day and let in the one after the last. What comes with it of the days around is the caller's to leave out.
 */
export const withDaysAround = ({ from, to }: { from: Instant; to: Instant }) => ({
  from: from - HALF_DAY,
  to: to + HALF_DAY,
});

const HOUR = 60 * 60 * 1000;

/** A day without a time is kept as its midnight, or as nine o'clock by the phone's own date sheet. */
const HOURS_OF_DAYS = [0, 9];

const clocks: Record<string, Intl.DateTimeFormat> = {};

/** "09:00:00". Making a clock takes a phone much longer than reading it, and lists have thousands of dates. */
function timeIn(timeZone: string, at: Instant): string {
  const digits = "2-digit";
  clocks[timeZone] ??= new Intl.DateTimeFormat("en-AU", {
    timeZone,
    hourCycle: "h23",
    hour: digits,
    minute: digits,
    second: digits,
  });
  return clocks[timeZone].format(at);
}

/**
 * When one of a job's dates, or of the business's plan, is on this phone. Other times may be meant as they stand, but a day that was picked in Sydney is
 * that day everywhere, and has no time anywhere.
 */
export function jobDateHere(at: Instant, zone = "Australia/Sydney"): Instant {
  const date = new Date(at);
  // A record may lack its date.
  if (Number.isNaN(date.getTime())) return at;
  if (HOURS_OF_DAYS.includes(date.getHours()) && date.getMinutes() === 0) return at;
  const time = timeIn(zone, at);
  const hour = HOURS_OF_DAYS.find((one) => time === `0${one}:00:00`);
  return hour === undefined ? at : new Date(midnightHere(at - hour * HOUR)).setHours(hour);
}
