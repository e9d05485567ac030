import { addDays, format, startOfDay } from "date-fns";
import type { ClockTime, Day, Instant } from "../../src/records/time";

export type BusinessSize = "usual" | "large";

/** What sample records are made from: the business's size, and days counted from the one on which the server starts. */
export interface Business {
  readonly size: BusinessSize;
  /** The day that many days after the start: `day(0)` is today, `day(-1)` yesterday. */
  day(offset: number): Day;
  at(offset: number, time: ClockTime): Instant;
  /**
   * When something has happened: `at`, but never still to come. The sample's mornings end at nine; when the server starts
   * earlier, this morning moves back as a whole.
   */
  past(offset: number, time: ClockTime): Instant;
  /** So many minutes before somebody first looks, for what is going on all day. */
  ago(minutes: number): Instant;
}

export function openBusiness(size: BusinessSize): Business {
  const now = new Date();
  const today = startOfDay(now);
  const at: Business["at"] = (offset, time) => {
    const [hours = 0, minutes = 0] = time.split(":").map(Number);
    return addDays(today, offset).setHours(hours, minutes);
  };
  const early = Math.max(0, at(0, "09:00") - now.getTime());
  return {
    size,
    day: (offset) => format(addDays(today, offset), "yyyy-MM-dd") as Day,
    at,
    past: (offset, time) => at(offset, time) - (offset === 0 ? early : 0),
    ago: (minutes) => Date.now() - minutes * 60_000,
  };
}
