import type { CalendarEvent, EventVisibility } from "@/records/calendar-events";
import { isSameValue } from "@/screen-kit/saving/same-value";
import { type EventWhen, formWhen, spanOf } from "./event-when";
import { describeRule, REPEATS, type RepeatKey, repeatOf, ruleOf } from "./repeats";

/** Stands for a title that is missing. */
export const NO_TITLE = "No title";

/** What stands on the form of an event. */
export interface EventValues extends EventWhen {
  title: string;
  /** Set once it is picked here; until then the event repeats as it did. */
  repeat?: RepeatKey;
  location: string;
  notes: string;
  visibility: EventVisibility;
  install: boolean;
  job?: { id: string; name: string };
  /** The ids of the staff on it. */
  people: string[];
}

export const newValues = (when: EventWhen): EventValues => ({
  ...when,
  title: "",
  repeat: "none",
  location: "",
  notes: "",
  visibility: "private",
  install: false,
  job: undefined,
  people: [],
});

/** What is changed is the first occurrence, and with it all others. */
const seriesOf = ({ allDay, seriesStartAt, seriesEndAt }: CalendarEvent) => ({
  allDay,
  startAt: seriesStartAt,
  endAt: seriesEndAt,
});

export const valuesOf = (event: CalendarEvent): EventValues => ({
  ...formWhen(seriesOf(event)),
  title: event.title ?? "",
  repeat: undefined,
  location: event.location ?? "",
  notes: event.description ?? "",
  visibility: event.visibility === "team" ? "team" : "private",
  install: event.kind === "install",
  job: event.entityId ? { id: event.entityId, name: event.entity?.name || "A job" } : undefined,
  people: (event.people ?? []).map(({ userId }) => userId),
});

/** What a form saves; `event` is the record that it changes, as that is now. */
export function fieldsOf(values: EventValues, event?: CalendarEvent) {
  const { title, repeat, location, notes, visibility, install, job, people } = values;
  // The times of an event that stays where it is go back untouched, whatever zone the phone is in.
  const stays = event && isSameValue(values, { ...values, ...formWhen(seriesOf(event)) });
  const rule = repeat && ruleOf(repeat);
  return {
    ...(stays ? seriesOf(event) : spanOf(values)),
    title: title.trim(),
    location: location.trim() || null,
    description: notes.trim() || null,
    visibility,
    entityId: job?.id ?? null,
    install,
    people,
    rrule: event && rule === (event.rrule ?? null) ? undefined : rule,
  };
}

/** How the event repeats by its form, in words. */
export function repeatWords({ repeat }: EventValues, rule?: string): string {
  if (repeat || !rule) return labelOf(repeat);
  return describeRule(rule) ?? "Repeats";
}

const labelOf = (repeat: RepeatKey = "none") => REPEATS.find(({ key }) => key === repeat)?.label ?? "";

/** The choice to mark where another is picked. */
export const currentRepeat = ({ repeat }: EventValues, rule?: string) => repeat ?? repeatOf(rule)?.key;
