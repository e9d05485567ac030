/*
 * Turns calendar events into agenda rows, working out for each its place in the order, its words,
 * its pill and what a tap opens. The business's own events and those of connected calendars take
 * the same path and differ only in pill and tap.
 */
import { openJob } from "@/app-frame/opening/open-job";
import { isWebLink } from "@/platform/link-kinds";
import { openLink } from "@/platform/links";
import type { CalendarEvent } from "@/records/calendar-events";
import { midnightHere } from "@/records/kept-days";
import { placeLine } from "@/screen-kit/travel/travel-words";
import { clock, toDate } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { NO_TITLE } from "../calendar-event/event-values";
import { openEvent } from "../calendar-event/open-event";
import type { AgendaEntry } from "./agenda-entry";

/** The business's own events, and those of the calendars that the user has connected. */
export const eventEntries = (events: CalendarEvent[]): AgendaEntry[] =>
  events.flatMap((event) => {
    const { _id, title = "", startAt, allDay, location = "", rrule } = event;
    const at = toDate(startAt)?.getTime();
    // Without a readable start there is no day to list it under, so the event is left out.
    if (at === undefined) return [];
    const where = placeLine(location.trim()) || undefined;
    return {
      key: `${_id} ${startAt}`,
      at: allDay ? midnightHere(at) : at,
      title: title.trim() || NO_TITLE,
      time: allDay ? "All day" : clock(new Date(at)),
      subtitle: joined([where, rrule && "Repeats"]),
      where,
      pill: pillOf(event),
      onPress: opened(event),
    };
  });

/**
 * Only the business's own events say who sees them.
 */
function pillOf({ native, visibility }: CalendarEvent): AgendaEntry["pill"] {
  if (!native) return undefined;
  return visibility === "team" ? { label: "Team", tone: "primary" } : { label: "Only you", color: "#7C3AED" };
}

/**
 * The first match wins: own event, then job, then web link. Another kind of link, such as
 * "tel:1900", leaves the row without a tap.
 */
function opened({ _id, native, entityId, webUrl }: CalendarEvent): AgendaEntry["onPress"] {
  if (native) return () => openEvent(_id);
  if (entityId) return () => openJob(entityId);
  return isWebLink(webUrl) ? () => openLink(webUrl) : undefined;
}
