import type { EventVisibility } from "../../../src/records/calendar-events";
import type { Instant } from "../../../src/records/time";
import type { Row } from "../../engine/table";

/** An event as the business keeps it; `startAt` and `endAt` are those of its first occurrence. */
export interface StoredEvent extends Row {
  title: string;
  allDay: boolean;
  startAt: Instant;
  endAt: Instant;
  rrule?: string;
  location?: string;
  description?: string;
  visibility: EventVisibility;
  install?: boolean;
  jobId?: string;
  /** The install day that it is on that job. */
  dayId?: string;
  userIds: string[];
  ownerId: string;
  /** It was read from a calendar that its owner has connected. */
  connected?: { webUrl?: string };
}
