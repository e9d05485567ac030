import type { ClockTime, Day } from "./time";

/** One of the days in an attribute of type "dates", perhaps with hours. */
export interface DateEntry {
  day: Day;
  from?: ClockTime;
  to?: ClockTime;
}
