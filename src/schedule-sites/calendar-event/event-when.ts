import { addDays } from "date-fns/addDays";
import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import { isSameDay } from "date-fns/isSameDay";
import { setHours } from "date-fns/setHours";
import { startOfDay } from "date-fns/startOfDay";
import type { CalendarEvent } from "@/records/calendar-events";
import { midnightHere } from "@/records/kept-days";
import { type ClockTime, clockOf, type Day, dayOf, type Instant, momentAt } from "@/records/time";
import { clock, dateAs, toDate } from "@/screen-kit/words";
import { nextFullHour } from "./open-event";

const HOUR = 3_600_000;

/** When an event is, as its record says it: the end isn't in it any more. */
type Span = Required<Pick<CalendarEvent, "allDay" | "startAt" | "endAt">>;

/**
 * When an event is, as its form holds it. It has a time of day also while it lasts all day. An end that is changed makes it
 * longer, so that it fits the start, too, that a colleague may have moved.
 */
export interface EventWhen {
  allDay: boolean;
  startDay: Day;
  startTime: ClockTime;
  /** In minutes, by the clock on the wall. */
  lasts: number;
}

export const startOf = ({ startDay, startTime }: EventWhen): Date => momentAt(startDay, startTime);

export function endOf(when: EventWhen): Date {
  const end = startOf(when);
  end.setMinutes(end.getMinutes() + when.lasts);
  return end;
}

const minutesOf = (moment: Date) => moment.getHours() * 60 + moment.getMinutes();

/** Until an end on the form, which keeps its day or its time. */
const lastsUntil = (start: Date, end: Date): number =>
  differenceInCalendarDays(end, start) * 24 * 60 + minutesOf(end) - minutesOf(start);

const whenFrom = (allDay: boolean, start: Date, end: Date): EventWhen => ({
  allDay,
  startDay: dayOf(start),
  startTime: clockOf(start),
  lasts: lastsUntil(start, end),
});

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
  if (!allDay) return whenFrom(allDay, new Date(startAt), new Date(endAt));
  const [first, last] = daysOf(span);
  return whenFrom(allDay, setHours(first, 9), setHours(last, 10));
}

/** When a new event starts: `date` is an instant in digits, or a date with a time. */
export function newWhen(date: string | undefined, now: Instant): EventWhen {
  const asked = date && toDate(/^\d+$/.test(date) ? Number(date) : date);
  const start = asked ? asked : new Date(nextFullHour(now));
  return { allDay: false, startDay: dayOf(start), startTime: clockOf(start), lasts: 60 };
}

/** What the form's times mean for the record. */
export function spanOf(when: EventWhen): Span {
  const { allDay } = when;
  const [start, end] = [startOf(when).getTime(), endOf(when).getTime()];
  if (!allDay) return { allDay, startAt: start, endAt: end > start ? end : start + HOUR };
  return {
    allDay,
    startAt: startOfDay(start).getTime(),
    endAt: startOfDay(addDays(Math.max(start, end), 1)).getTime(),
  };
}

/** The end on another day, or at another time, as how long the event lasts. */
export const endingOn = (when: EventWhen, day: Day): Partial<EventWhen> => ({
  lasts: lastsUntil(startOf(when), momentAt(day, clockOf(endOf(when)))),
});

export const endingAt = (when: EventWhen, time: ClockTime): Partial<EventWhen> => ({
  lasts: lastsUntil(startOf(when), momentAt(dayOf(endOf(when)), time)),
});
