/*
 * Ties an event to one of its job's install days. On reading, withDay lays the day's date and
 * hours over the stored event, whose own times may lag behind after the day was moved from the
 * job. On writing, keepInstallDay adds, moves or removes the day to match the event. Both compare
 * through hoursOf, which puts an event's times in the form a day has.
 */
import { addDays } from "date-fns/addDays";
import { addHours } from "date-fns/addHours";
import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import { parseISO } from "date-fns/parseISO";
import { clockOf, dayOf, type Instant, momentAt } from "../../../src/records/time";
import type { Visit, Writer } from "../../engine/store";
import { entities } from "../entities/tables";
import { changeDates, datesOf } from "../job-dates/dates-of-jobs";
import type { StoredJobDate } from "../job-dates/rows";
import type { StoredEvent } from "./rows";
import { events } from "./tables";

type Kept = Omit<StoredEvent, "_id">;

export const listEvents = (visit: Visit): StoredEvent[] =>
  visit.list(events).flatMap((event) => withDay(event, visit) ?? []);

/** An event that is one of a job's install days has moved with that day, and has gone with it unless it repeats. */
export function withDay(event: StoredEvent, visit: Visit): StoredEvent | undefined {
  if (!event.dayId) return event;
  // A job that can't be seen counts the same as a day that is gone.
  const job = visit.see(entities, event.jobId ?? "");
  const day = job && datesOf(job, visit).find(({ _id }) => _id === event.dayId);
  if (day) return { ...event, ...movedTo(day, event) };
  // A repeating event has other times to stand for, so it stays, but no longer as an install.
  return event.rrule ? { ...event, install: false } : undefined;
}

function movedTo({ day, from, to }: StoredJobDate, event: StoredEvent): Partial<StoredEvent> {
  const old = hoursOf(event);
  // Nothing moved, so the event keeps its own end. A day can't express each one: 21:00 to 01:00
  // has no `to` there.
  if (old.day === day && old.from === from && old.to === to) return {};
  const start = from ? momentAt(day, from) : parseISO(day);
  const isAsLong = event.allDay === !from;
  // Both ends are shifted by calendar days before the length is taken, so a change of the clocks
  // within the new dates is counted.
  const [oldStart, oldEnd] = [event.startAt, event.endAt].map((at) =>
    addDays(at, differenceInCalendarDays(start, event.startAt)).getTime(),
  ) as [Instant, Instant];
  // The old length holds while the event stays timed or stays all day. Otherwise it gets one hour
  // or one day. A `to` on the day overrides this.
  const end = isAsLong ? start.getTime() + oldEnd - oldStart : (from ? addHours : addDays)(start, 1).getTime();
  return { allDay: !from, startAt: start.getTime(), endAt: to ? momentAt(day, to).getTime() : end };
}

/** An install for a job stands among the job's install days as well, and moves there with its event. Gives that day's id. */
export function keepInstallDay(records: Writer, now: Instant, before?: Kept, after?: Kept): string | undefined {
  const jobId = after?.install ? after.jobId : undefined;
  const old = before?.dayId;
  // The event has left this job or stopped being an install, so its day goes from the job that had
  // it.
  if (old && before.jobId && before.jobId !== jobId)
    changeDates(records, before.jobId, now, (dates) => dates.filter(({ _id }) => _id !== old));
  if (!after || !jobId) return undefined;
  const _id = old ?? records.newId("date");
  const { userIds } = after;
  // Without a `before` this is true, so a new event gives its day its hours.
  const isMoved = before?.allDay !== after.allDay || before.startAt !== after.startAt || before.endAt !== after.endAt;
  changeDates(records, jobId, now, (dates) => {
    const kept = dates.find((date) => date._id === _id);
    // When the times are as before, the day's own hours stay. A day from 07:00 with no end shows
    // as an event until 08:00, and saving a description must not write that 08:00 into it.
    const hours = kept && !isMoved ? kept : hoursOf(after);
    // The order matters: `kept` brings its note and its kind, such as "bump_out", over the
    // default, and then the event decides hours, job and people.
    const day: StoredJobDate = { kind: "install", ...kept, ...hours, _id, jobId, userIds };
    return [...dates.filter((date) => date !== kept), day];
  });
  return _id;
}

function hoursOf({ allDay, startAt, endAt }: Kept) {
  const [start, end] = [new Date(startAt), new Date(endAt)];
  const day = dayOf(start);
  if (allDay) return { day, from: undefined, to: undefined };
  // A day has one date, so an end on another date is left out.
  return { day, from: clockOf(start), to: dayOf(end) === day ? clockOf(end) : undefined };
}
