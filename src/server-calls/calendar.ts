import type { StaffRef } from "../records/staff";
import { answers, query } from "./call";

/** Events that stand in the calendar by themselves, beside the jobs' dates. */
export const calendarCalls = {
  /** Everybody who can be put on something. */
  "calendar:people": query({}, answers<StaffRef[]>()),
};
