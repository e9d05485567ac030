/*
 * Answers the calls that read and change a job's dates. Reads take the dates from `datesOf`, which
 * merges the stored ones with the job's own attributes, and shape them with `asSent`. Writes go
 * through `changeDates` inside `visit.change`, so that the job's attributes, lines and calendar
 * events follow the dates. Changing, reassigning and removing share `editDate`, which checks
 * first, writes next and tells people last.
 */
import { parseISO } from "date-fns/parseISO";
import { isInstallDayKind } from "../../../src/records/install-days";
import type { JobDate, JobDateKind } from "../../../src/records/job-dates";
import { dayOf, type Instant } from "../../../src/records/time";
import type { jobDatesCalls } from "../../../src/server-calls/job-dates";
import { counted } from "../../../src/words/counted";
import type { Answers } from "../../engine/answers";
import { filled } from "../../engine/filled";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { adviceOn } from "../../engine/working-days";
import { entities } from "../entities/tables";
import { tickLinesOn } from "../line-installs/day-ticks";
import { installLinesOf } from "../line-installs/install-lines";
import { refuseUnlessEditsJobs } from "../orgs/roles";
import { nameOf, staff } from "../orgs/staff";
import { DATE_TYPES, typeOf } from "./date-types";
import { changeDates, datedJobs, datesOf, dueWith, isTyped, replacedBy, withTick } from "./dates-of-jobs";
import { tellPeople, watchDates } from "./moved-dates";
import type { StoredJobDate } from "./rows";
import { jobDates } from "./tables";
import { dayWords, wordsOf } from "./when-of";

export const jobDatesAnswers: Answers<typeof jobDatesCalls> = {
  "jobDates:list": ({ jobId }, visit) => {
    const dates = datesOf(visit.get(entities, jobId), visit);
    const lines = installLinesOf(jobId, dates, visit);
    // A due date with no note and no people is folded into another date of the same day. With an
    // install and a due date both on 2031-03-06, only the install is sent, with `alsoDue` true.
    // The match is by object identity, so `dates` must be the same array throughout.
    const alsoDue = dueWith(dates);
    return {
      dates: dates
        .filter(({ type }) => !alsoDue || type !== "due")
        .map((date) => ({
          ...asSent(date, visit),
          alsoDue: date === alsoDue,
          lines: lines.filter(({ dayId }) => dayId === date._id).length,
        })),
      types: DATE_TYPES,
      ready: true,
      tbcReady: true,
      typesReady: true,
    };
  },

  "jobDates:range": ({ from, to }, visit) =>
    datedJobs(visit).flatMap((job) => {
      const { _id: jobId, name, number, stage } = job;
      // The whole list is kept because `replacedBy` looks for the job's next date among all of
      // them, not just those in the range.
      const dates = datesOf(job, visit);
      // Install days are left out, and so are dates that exist only as an attribute of the job.
      // `from` is included and `to` is not, so ranges that adjoin don't show a day twice.
      return dates
        .filter((date) => !isInstallDayKind(date.kind) && isTyped(date, visit))
        .filter(({ day }) => parseISO(day).getTime() >= from && parseISO(day).getTime() < to)
        .map((date) => {
          const { people = [], ...sent } = asSent(date, visit);
          const names = people.flatMap((person) => person.name ?? []);
          return { ...sent, jobId, job: name, number, stage, people: names, replaces: replacedBy(date, dates) };
        });
    }),

  "jobDates:types": () => ({ types: DATE_TYPES }),

  "jobDates:people": ({ jobId, id, kind }, visit) => {
    // The date being edited is left out, or its own people would be suggested for being on it
    // already.
    const others = datesOf(visit.get(entities, jobId), visit).filter(({ _id }) => _id !== id);
    const everyone = visit.list(staff).map(({ _id, name }) => ({ userId: _id, name }));
    return {
      everyone,
      suggested: everyone.flatMap((person) => {
        const why = whyThem(person.userId, others, kind, visit);
        return why ? [{ ...person, why }] : [];
      }),
    };
  },

  "jobDates:add": ({ jobId, ...given }, visit) => {
    refuseUnlessEditsJobs(visit);
    refuseUnsound(given);
    // The date goes through `changeDates` rather than straight into the table, so an added install
    // can become the job's `install_date` at once.
    const date = visit.change({ entityId: jobId, summary: `Added ${wordsOf(given)}` }, (records) => {
      const added: StoredJobDate = { _id: records.newId("date"), jobId, ...given };
      changeDates(records, jobId, visit.now, (dates) => [...dates, added]);
      return added;
    });
    tellPeople(date, undefined, date.userIds, visit);
    return { id: date._id, nudge: nudgeOn(date, visit.now) };
  },

  "jobDates:change": ({ jobId, id, ...given }, visit) => {
    refuseUnlessEditsJobs(visit);
    const cleared = filled(given);
    // The given fields are laid over the old date, so `editDate` checks the merged result and not
    // just what was sent.
    const changed = editDate(visit, { jobId, id, verb: "Changed" }, (date) => ({ ...date, ...cleared }));
    return { id, nudge: nudgeOn(changed, visit.now) };
  },

  // Whoever works on it ticks it off, also a role that may not change the job.
  "jobDates:setDone": ({ jobId, id, done }, visit) => {
    const date = dateOn(jobId, id, visit);
    const summary = `${done ? "Ticked off" : "Unticked"} ${wordsOf(date)}`;
    // The lines and the date are ticked in one change. Unticking passes undefined as the time,
    // which `withTick` reads as not done; it also ticks a due date folded into this one.
    visit.change({ entityId: jobId, summary, kind: done ? "done" : "edited" }, (records) => {
      tickLinesOn(date, done, records, visit);
      changeDates(records, jobId, visit.now, (dates) => withTick(dates, id, done ? visit.now : undefined));
    });
  },

  "jobDates:setPeople": ({ jobId, id, userIds }, visit) => {
    refuseUnlessEditsJobs(visit);
    editDate(visit, { jobId, id, verb: "Changed who is on" }, (old) => ({ ...old, userIds }));
  },

  "jobDates:remove": ({ jobId, id }, visit) => {
    refuseUnlessEditsJobs(visit);
    editDate(visit, { jobId, id, verb: "Took off" }, () => undefined);
  },
};

export function refuseUnsound({ kind, type, from, to }: Omit<StoredJobDate, "_id" | "jobId">): void {
  // A type has to belong to the date's kind: "crane" passes with `install` but is refused with
  // `event`. A date without a type passes.
  if (type && !DATE_TYPES.some((known) => known.key === type && known.kind === kind))
    throw new Refusal(422, "That type of date isn't there any more.");
  // A start alone is fine, but a finish without a start is refused, and so is one equal to it.
  if (to && !(from && from < to)) throw new Refusal(422, "The finish needs to be after the start.");
}

/**
 * Searching `datesOf` and not the table also finds a date that only the job's attribute bears,
 * whose id is made from the job's id and the attribute's name.
 */
function dateOn(jobId: string, id: string, visit: Visit): StoredJobDate {
  const date = datesOf(visit.get(entities, jobId), visit).find(({ _id }) => _id === id);
  if (!date) throw new Refusal(422, "That date isn't on the job any more.");
  return date;
}

/** Changes one date, or takes it off when `edit` gives none. `others` says what becomes of the job's other dates. */
export function editDate<Edited extends StoredJobDate | undefined>(
  visit: Visit,
  { jobId, id, verb }: { jobId: string; id: string; verb: string },
  edit: (date: StoredJobDate) => Edited,
  others = (other: StoredJobDate, _old: StoredJobDate) => other,
): Edited {
  const old = dateOn(jobId, id, visit);
  // `edit` must give a new object and leave `old` as it is, because the move is recognised by
  // comparing the two.
  const edited = edit(old);
  if (edited) refuseUnsound(edited);
  // What is put off is still to be done.
  const isPutOff = edited && edited.day !== old.day && edited.day > dayOf(new Date(visit.now));
  // Without this `nextOf` would pass over the date, and the job's attribute wouldn't take the new
  // day. A move to today or earlier keeps the tick.
  if (isPutOff) edited.done = undefined;
  // This has to come before the change: it notes the dates as they are, and the function it
  // returns compares them with those afterwards.
  const tellOfMoves = watchDates(jobId, visit);
  const movedTo = edited && edited.day !== old.day ? ` to ${dayWords(edited)}` : "";
  visit.change({ entityId: jobId, summary: `${verb} ${wordsOf(old)}${movedTo}` }, (records) => {
    if (isPutOff) tickLinesOn(old, false, records, visit);
    // An `edit` that gives undefined becomes an empty list here, which drops the date.
    changeDates(records, jobId, visit.now, (dates) =>
      dates.flatMap((date) => (date._id === id ? (edited ?? []) : others(date, old))),
    );
  });
  tellOfMoves();
  // Those on a date that was taken off are told by `tellOfMoves`, if it was still ahead and not
  // done.
  if (edited) tellPeople(edited, old.userIds, edited.userIds, visit);
  return edited;
}

function asSent(date: StoredJobDate, visit: Visit): JobDate {
  const { _id, jobId: _jobId, doneAt: _doneAt, type, userIds = [], ...sent } = date;
  return {
    ...sent,
    id: _id,
    typeKey: type,
    name: typeOf(date).label,
    people: userIds.map((userId) => ({ userId, name: nameOf(userId, visit) })),
    nudge: date.done ? undefined : nudgeOn(date, visit.now),
  };
}

/** Events and what comes down after them keep their day, also on a weekend. Nobody is sent back to a day that has passed. */
function nudgeOn({ kind, day }: StoredJobDate, now: Instant) {
  const today = dayOf(new Date(now));
  if (kind === "event" || kind === "bump_out" || day < today) return undefined;
  const advice = adviceOn(day, kind === "ready_by" || kind === "artwork_due");
  // On Saturday 2031-03-08, advice to have something ready on Friday the 7th is dropped, since
  // that day is over.
  return advice && advice.suggest < today ? undefined : advice;
}

/** What speaks for somebody: they are on the job already, or do the same on other jobs. */
function whyThem(userId: string, onTheJob: StoredJobDate[], kind: JobDateKind | undefined, { list }: Visit) {
  const isOn = ({ userIds }: StoredJobDate) => userIds?.includes(userId);
  const here = onTheJob.find(isOn);
  if (here) return `On the ${typeOf(here).label.toLowerCase()}`;
  // The set counts jobs and not dates, so two installs on one job make one.
  const jobs = new Set(
    list(jobDates, { kind })
      .filter(isOn)
      .map(({ jobId }) => jobId),
  ).size;
  return jobs ? `On ${counted(jobs, "other job")}` : undefined;
}
