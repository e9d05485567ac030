import type { CalendarEvent } from "./calendar-events";
import type { EntityAttributes } from "./entities";
import type { Instant } from "./time";

/** A record that was found. */
export interface PaletteEntity {
  _id: string;
  /** Tells which screen opens it. */
  kind: string;
  /** Tells where it stands among the results. */
  group?: string;
  name: string;
  number?: number;
  stage?: string;
  status?: string;
  attributes?: EntityAttributes;
  company?: string;
  email?: string;
  domain?: string;
  /** How well it fits, up to 1. */
  _score?: number;
}

/** Everything that fits the typed words. */
export interface SearchPalette {
  entities: PaletteEntity[];
  threads: { _id: string; subject?: string; summary?: string; participantEmails?: string[]; lastMessageAt: Instant }[];
  events: Pick<CalendarEvent, "_id" | "title" | "allDay" | "startAt" | "entityId">[];
  materials: { _id: string; name: string; category?: string }[];
}
