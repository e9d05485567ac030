import type { Instant } from "./time";

export type EventVisibility = "team" | "private";

/** Something that stands in the calendar by itself, beside the dates of jobs. */
export interface CalendarEvent {
  _id: string;
  /** Other calendars have events without one. */
  title?: string;
  allDay: boolean;
  /** Of the occurrence that was asked for; events that repeat come once for each. Other calendars may leave it out. */
  startAt?: Instant;
  /** Not included: an event that lasts all day ends on the midnight after its last day. */
  endAt: Instant;
  /** Of the first occurrence, which is what gets changed. */
  seriesStartAt: Instant;
  seriesEndAt: Instant;
  /** How it repeats, as calendars write it among themselves: "FREQ=WEEKLY;INTERVAL=2". */
  rrule?: string;
  location?: string;
  description?: string;
  visibility: EventVisibility;
  /** "install" for one that was marked so. */
  kind?: string;
  /** The job that it is for. */
  entityId?: string;
  entity?: { name?: string };
  /** The staff on it. */
  people?: { userId: string; name?: string }[];
  /** It is the business's own; others come from a calendar that somebody has connected, and can't be changed here. */
  native: boolean;
  /** Who has added it. */
  ownerName?: string;
  /** Opens it in its connected calendar. */
  webUrl?: string;
  /** The signed-in user may change it. */
  canEdit: boolean;
}
