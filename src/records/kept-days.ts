import { startOfDay } from "date-fns/startOfDay";
import type { Instant } from "./time";

const HALF_DAY = 12 * 60 * 60 * 1000;

/**
 * The phone's midnight of a day that is kept as the midnight it began with where it was picked. Further west that moment
 * is still in the day before.
 */
export const midnightHere = (midnight: Instant): Instant => startOfDay(midnight + HALF_DAY).getTime();

/**
 * When one of a job's dates is on this phone. Other times may be meant as they stand, but Sydney's midnight is how a day
 * without a time is kept.
 */
export function jobDateHere(at: Instant, zone = "Australia/Sydney"): Instant {
  const date = new Date(at);
  // In Sydney and east of it the day is the right one already.
  if (date.getHours() < 12) return at;
  const timeThere = date.toLocaleTimeString("en-AU", { timeZone: zone, hourCycle: "h23" });
  return timeThere === "00:00:00" ? midnightHere(at) : at;
}
