import { addDays } from "date-fns/addDays";
import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import { isSameDay } from "date-fns/isSameDay";
import { startOfDay } from "date-fns/startOfDay";
import type { CalendarEvent } from "@/records/calendar-events";
import { midnightHere } from "@/records/kept-days";
import { type ClockTime, clockOf, type Day, dayOf, type Instant, momentAt } from "@/records/time";
import { clock, dateAs, toDate } from "@/screen-kit/words";
import { nextFullHour } from "./open-event";

const HOUR = 3_600_000;

/** When an event is, as its record says it: the end isn't in it any more. */
type Span = Required<Pick<CalendarEvent, "allDay" | "startAt" | "endAt">>;

/** When an event is, as its form holds it. Both have a time of day, also while it lasts all day. */
export interface EventWhen {
  allDay: boolean;
  start: Instant;
  end: Instant;
}

/** The first and the last day of an event that lasts all day. */
function daysOf({ startAt, endAt }: Span): [Date, Date] {
  const first = new Date(midnightHere(startAt));
  const last = addDays(midnightHere(endAt), -1);
  return [first, last < first ? first : last];
}

/** "Friday 7 March, 9:00 am – 10:30 am", "Fri 7 Mar to Sun 9 Mar, all day". */
export function whenOf(span: Span): string {
  const { allDay, startAt, endAt } = span;
  const [start, end] = allDay ? daysOf(span) : [new Date(startAt), new Date(endAt)];
  const [from, to] = [start, end].map((date) => dateAs(date, "EEE d MMM"));
  if (isSameDay(start, end)) {
    const hours = allDay ? "all day" : `${clock(start)} – ${clock(end)}`;
    return `${dateAs(start, "EEEE d MMMM")}, ${hours}`;
  }
  return allDay ? `${from} to ${to}, all day` : `${from}, ${clock(start)} to ${to}, ${clock(end)}`;
}

/** What a form opens with: an event that lasts all day gets an hour, for when it no longer shall. */
export function formWhen(span: Span): EventWhen {
  const { allDay, startAt, endAt } = span;
  if (!allDay) return { allDay, start: startAt, end: endAt };
  const [first, last] = daysOf(span);
  return { allDay, start: first.setHours(9), end: last.setHours(10) };
}

/** When a new event starts: `date` is an instant in digits, or a date with a time. */
export function newWhen(date: string | undefined, now: Instant): EventWhen {
  const asked = date && toDate(/^\d+$/.test(date) ? Number(date) : date);
  const start = asked ? asked.getTime() : nextFullHour(now);
  return { allDay: false, start, end: start + HOUR };
}

/** What the form's times mean for the record. */
export function spanOf({ allDay, start, end }: EventWhen): Span {
  if (!allDay) return { allDay, startAt: start, endAt: end > start ? end : start + HOUR };
  return {
    allDay,
    startAt: startOfDay(start).getTime(),
    endAt: startOfDay(addDays(Math.max(start, end), 1)).getTime(),
  };
}

const atTimeOf = (moment: Instant, day: Day): Instant => momentAt(day, clockOf(new Date(moment))).getTime();
const atTime = (moment: Instant, time: ClockTime): Instant => momentAt(dayOf(new Date(moment)), time).getTime();

/** The end keeps its distance from a start that is moved. */
export function startOn({ start, end }: EventWhen, day: Day): Partial<EventWhen> {
  const moved = atTimeOf(start, day);
  return { start: moved, end: addDays(end, differenceInCalendarDays(moved, start)).getTime() };
}

export function startAt({ start, end }: EventWhen, time: ClockTime): Partial<EventWhen> {
  const moved = atTime(start, time);
  return { start: moved, end: end + moved - start };
}

export const endOn = ({ end }: EventWhen, day: Day): Partial<EventWhen> => ({ end: atTimeOf(end, day) });
export const endAt = ({ end }: EventWhen, time: ClockTime): Partial<EventWhen> => ({ end: atTime(end, time) });
