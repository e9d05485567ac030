import type { CalendarEvent, EventVisibility } from "../records/calendar-events";
import type { StaffRef } from "../records/staff";
import { answers, flag, listOf, mutation, nullable, number, oneOf, optional, query, text } from "./call";

const fields = {
  title: text,
  allDay: flag,
  startAt: number,
  endAt: number,
  location: nullable(text),
  description: nullable(text),
  visibility: oneOf<EventVisibility>("team", "private"),
  /** The job that it is for. */
  entityId: nullable(text),
  install: flag,
  /** The ids of the staff on it. */
  people: listOf(text),
};

/** Events that stand in the calendar by themselves, beside the jobs' dates. */
export const calendarCalls = {
  /** Between two instants, those of connected calendars too; one that repeats comes once for each time. */
  "calendar:listRange": query({ from: number, to: number, limit: number }, answers<CalendarEvent[]>()),
  /** Null when it is gone, or no longer the user's to see. */
  "calendar:get": query({ eventId: text }, answers<CalendarEvent | null>()),
  "calendar:create": mutation({ ...fields, rrule: nullable(text) }),
  /** Changes every occurrence. Without a rule it repeats as before. */
  "calendar:update": mutation({ eventId: text, ...fields, rrule: optional(nullable(text)) }),
  /** Every occurrence goes. */
  "calendar:remove": mutation({ eventId: text }),
  /** Everybody who can be put on something. */
  "calendar:people": query({}, answers<StaffRef[]>()),
};
