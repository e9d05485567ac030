/*
 * Answers the calendar's calls from the events table. A read passes each event through withDay, so
 * that one tied to an install day has that day's present date, then through occurrencesOf for its
 * times and asSent for the shape the app gets. A write is checked first, by asKept for what was
 * typed and by changeable for who may change it. Then the job's install day and the event's row
 * are written in one visit.change, and the people are told after that.
 */
import { addYears } from "date-fns/addYears";
import { startOfDay } from "date-fns/startOfDay";
import type { CalendarEvent } from "../../../src/records/calendar-events";
import type { ArgsOf } from "../../../src/server-calls/all-calls";
import type { calendarCalls } from "../../../src/server-calls/calendar";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { watchDates } from "../job-dates/moved-dates";
import { tellWhoIsOn } from "../notifications/telling";
import { staff } from "../orgs/staff";
import { keepInstallDay, listEvents, withDay } from "./install-day";
import { occurrencesOf } from "./occurrences";
import type { StoredEvent } from "./rows";
import { events } from "./tables";

export const calendarAnswers: Answers<typeof calendarCalls> = {
  "calendar:listRange": ({ from, to, limit }, visit) =>
    listEvents(visit)
      .flatMap((event) => occurrencesOf(event, from, to).map((when) => ({ ...asSent(event, visit), ...when })))
      .sort((a, b) => a.startAt - b.startAt)
      .slice(0, limit),

  "calendar:get": ({ eventId }, visit) => {
    // Null for an event that isn't found, and also for one whose install day is gone from its job,
    // unless it repeats.
    const kept = visit.see(events, eventId);
    const event = kept && withDay(kept, visit);
    if (!event) return null;
    // Today's, also once it is over, else the next time.
    const today = startOfDay(visit.now);
    // The range begins at midnight, so what ended this morning still counts as today's. A
    // fortnightly event that began 21 days ago gives day 7. With nothing in the coming year `next`
    // is undefined, and the spread below leaves the first occurrence's times.
    const [next] = occurrencesOf(event, today.getTime(), addYears(today, 1).getTime());
    return { ...asSent(event, visit), ...next };
  },

  "calendar:create": (given, visit) => {
    // The owner is whoever asks and comes after the spread, so nothing in the call can set it.
    const event = { ...asKept(given, visit), ownerId: visit.staff._id };
    visit.change({ summary: `Added ${wordsFor(event)}`, entityId: event.jobId }, (records) =>
      records.add(events, { ...event, dayId: keepInstallDay(records, visit.now, undefined, event) }),
    );
    tellPeople(event.title, [], event.userIds, visit);
  },

  "calendar:update": ({ eventId, ...given }, visit) => {
    // `old` has already moved with its install day. The times are compared with those that people
    // see, not with those last stored.
    const old = changeable(eventId, visit);
    // A call that leaves the rule out keeps the old one. One that sends null clears it, because
    // asKept turns null into undefined and that overwrites `old`.
    const event = { ...old, ...asKept({ rrule: old.rrule ?? null, ...given }, visit) };
    // Set up before the change and called after it, since keepInstallDay rewrites the job's dates
    // in between.
    const tellOfMoves = watchDates(event.jobId, visit);
    // The day's id is undefined once the event is no longer an install or has no job, which unties
    // the row from the day.
    visit.change({ summary: `Changed ${wordsFor(event)}`, entityId: event.jobId }, (records) =>
      records.patch(events, eventId, { ...event, dayId: keepInstallDay(records, visit.now, old, event) }),
    );
    tellOfMoves();
    tellPeople(event.title, old.userIds, event.userIds, visit);
  },

  "calendar:remove": ({ eventId }, visit) => {
    const event = changeable(eventId, visit);
    visit.change({ summary: `Removed ${wordsFor(event)}`, entityId: event.jobId }, (records) => {
      // With no event after it, this just takes the day off the job.
      keepInstallDay(records, visit.now, event);
      records.remove(events, eventId);
    });
    tellPeople(event.title, event.userIds, [], visit);
  },

  "calendar:people": (_args, visit) =>
    visit.list(staff).map(({ _id, name }) => ({ userId: _id, name, ...(_id === visit.staff._id && { me: true }) })),
};

const tellPeople = (title: string, before: string[], after: string[], visit: Visit) =>
  tellWhoIsOn({ title, before, after }, { type: "event", kind: "event.added", href: "/app/calendar" }, visit);

/** Everybody reads the history, so what is private has no name there. */
const wordsFor = ({ title, visibility }: Pick<StoredEvent, "title" | "visibility">) =>
  visibility === "team" ? `“${title}” in the calendar` : "a private event";

/**
 * An event from a connected calendar can't be changed here, not even by its owner or an admin.
 */
const mayChange = ({ connected, ownerId }: StoredEvent, { staff: { _id }, role }: Visit) =>
  !connected && (ownerId === _id || !!role.admin);

/**
 * Gives the event as moved with its install day. A day that is gone is refused with 422 before the
 * question of who may change it, which gives 403.
 */
function changeable(eventId: string, visit: Visit): StoredEvent {
  const event = withDay(visit.get(events, eventId), visit);
  if (!event) throw new Refusal(422, "That install day has been taken off its job.");
  if (!mayChange(event, visit)) throw new Refusal(403, "Only who added it or an admin can change it.");
  return event;
}

/**
 * Checks what was typed and renames it for the row: `people` becomes `userIds` and `entityId`
 * becomes `jobId`. The calls send null for an empty field, the row has undefined. It throws before
 * anything is written.
 */
function asKept(given: ArgsOf<"calendar:create">, visit: Visit) {
  const { title, startAt, endAt, people, entityId, rrule, location, description, ...same } = given;
  if (!title.trim()) throw new Refusal(422, "Say what it is first.");
  if (endAt <= startAt) throw new Refusal(422, "It needs to end after it starts.");
  if (people.some((userId) => !visit.see(staff, userId)))
    throw new Refusal(422, "Somebody on it isn't in the team any more.");
  if (entityId) visit.get(entities, entityId);
  return {
    ...same,
    title,
    startAt,
    endAt,
    userIds: people,
    jobId: entityId ?? undefined,
    rrule: rrule ?? undefined,
    location: location ?? undefined,
    description: description ?? undefined,
  };
}

/**
 * The series fields keep the first occurrence. Callers spread an occurrence over the result, which
 * replaces `startAt` and `endAt` and leaves those two alone. A job that this visitor can't see is
 * left out, id and name alike.
 */
function asSent(event: StoredEvent, visit: Visit): CalendarEvent {
  const { userIds, ownerId, jobId, dayId: _dayId, connected, install, startAt, endAt, ...same } = event;
  const job = jobId ? visit.see(entities, jobId) : undefined;
  return {
    ...same,
    startAt,
    endAt,
    seriesStartAt: startAt,
    seriesEndAt: endAt,
    kind: install ? "install" : "event",
    entityId: job?._id,
    entity: job && { name: job.name },
    people: userIds.map((userId) => ({ userId, name: visit.see(staff, userId)?.name })),
    native: !connected,
    ownerName: visit.see(staff, ownerId)?.name,
    webUrl: connected?.webUrl,
    canEdit: mayChange(event, visit),
  };
}
