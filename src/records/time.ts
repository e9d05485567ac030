import { format } from "date-fns/format";

/** A calendar day, "2025-03-06". It has no time and no zone. */
export type Day = `${number}-${number}-${number}`;

/** A time of day on the 24-hour clock, "07:30". */
export type ClockTime = `${number}:${number}`;

/** Milliseconds since the epoch. */
export type Instant = number;

/** Whether a value names a day that the calendar has: "2025-02-30" isn't one. */
export function isDay(value: unknown): value is Day {
  if (typeof value !== "string" || !/^\d{4}-\d{2}-\d{2}$/.test(value)) return false;
  const [year = 0, month = 0, date = 0] = value.split("-").map(Number);
  const found = new Date(Date.UTC(year, month - 1, date));
  // Years before 100 are read as 19xx by Date.UTC, so they never come back the same.
  return found.getUTCFullYear() === year && found.getUTCMonth() === month - 1 && found.getUTCDate() === date;
}

export function isClockTime(value: unknown): value is ClockTime {
  return typeof value === "string" && /^([01]\d|2[0-3]):[0-5]\d$/.test(value);
}

/** "7:30" and "07:30:00" as "07:30"; any other text as it stands. */
export const clockTimeIn = (text: string): string =>
  text.replace(/^(\d?\d):(\d\d)(:\d\d(\.\d+)?)?$/, (_text, hour, minute) => `${hour.padStart(2, "0")}:${minute}`);

/** The phone's day at a moment. */
export const dayOf = (moment: Date): Day => format(moment, "yyyy-MM-dd") as Day;

/** The phone's time of day at a moment. */
export const clockOf = (moment: Date): ClockTime => format(moment, "HH:mm") as ClockTime;

/** The moment when it is this time on this day on the phone. */
export const momentAt = (day: Day, time: ClockTime): Date => new Date(`${day}T${time}`);

/** A moment at this time, for what asks for no day. Today may lack it: the clocks go forward once a year. */
export const anyMomentAt = (time: ClockTime): Date => momentAt("2025-07-01", time);

/** A stretch of the day in whole hours; 0 is midnight. */
export interface HourRange {
  from: number;
  to: number;
}
