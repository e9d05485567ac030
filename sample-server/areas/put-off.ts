/*
 * Maps each choice of snooze to the moment it ends, reckoned from `now`.
 */
import { addDays } from "date-fns/addDays";
import { addMinutes } from "date-fns/addMinutes";
import { nextMonday } from "date-fns/nextMonday";
import { setHours } from "date-fns/setHours";
import { startOfDay } from "date-fns/startOfDay";
import type { AlertSnooze } from "../../src/records/alerts";
import type { Instant } from "../../src/records/time";

/** When an alert or an e-mail that was put off is back. */
export const BACK_AT: Record<AlertSnooze, (now: Instant) => Date> = {
  "5m": (now) => addMinutes(now, 5),
  "30m": (now) => addMinutes(now, 30),
  "1h": (now) => addMinutes(now, 60),
  // Setting the hour on the next calendar day keeps 9 o'clock even when that day has 23 or 25
  // hours.
  tomorrow: (now) => setHours(addDays(startOfDay(now), 1), 9),
  next_monday: (now) => setHours(nextMonday(startOfDay(now)), 9),
};
