import { addDays } from "date-fns/addDays";
import { format } from "date-fns/format";
import { startOfDay } from "date-fns/startOfDay";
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
   * earlier, this morning moves back as a whole, by quarters of an hour.
   */
  past(offset: number, time: ClockTime): Instant;
  /** So many minutes before somebody first looks, for what is going on all day. */
  ago(minutes: number): Instant;
}

const QUARTER = 15 * 60_000;

const opened = new Map<string, Business>();

/** Those that start alike are one and the same, so that `once` serves them all. */
export function openBusiness(size: BusinessSize): Business {
  const today = startOfDay(Date.now());
  const early = Math.max(0, Math.ceil((new Date().setHours(9, 0, 0, 0) - Date.now()) / QUARTER)) * QUARTER;
  const start = [size, today.getTime(), early].join();
  const business = opened.get(start) ?? startBusiness(size, today, early);
  opened.set(start, business);
  return business;
}

function startBusiness(size: BusinessSize, today: Date, early: number): Business {
  const at: Business["at"] = (offset, time) => {
    const [hours = 0, minutes = 0] = time.split(":").map(Number);
    return addDays(today, offset).setHours(hours, minutes);
  };
  return {
    size,
    day: (offset) => format(addDays(today, offset), "yyyy-MM-dd") as Day,
    at,
    past: (offset, time) => at(offset, time) - (offset === 0 ? early : 0),
    ago: (minutes) => Date.now() - minutes * 60_000,
  };
}

/**
 * For sample records that take long: they are worked out once for all businesses that start alike, as those of most tests
 * do. None of them is ever changed in place.
 */
export function once<Made>(workOut: (business: Business) => Made): (business: Business) => Made {
  const known = new WeakMap<Business, Made>();
  return (business) => {
    const made = known.get(business) ?? workOut(business);
    known.set(business, made);
    return made;
  };
}
