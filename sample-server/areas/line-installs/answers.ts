/*
 * Answers the calls about a job's install days and about which line goes up when. Reads go through
 * `installsOf`, which pairs the install days with the lines, and `asInstallDay`, which numbers the
 * days and counts their lines. Writes either rewrite the job's dates or, in `lineInstalls:set`,
 * point the install steps of lines at a day. Steps refer to a day by its id, so a day that moves
 * takes its lines along.
 */
import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import { parseISO } from "date-fns/parseISO";
import {
  type DatedInstallDay,
  type InstallDay,
  type InstallLine,
  isInstallDayKind,
} from "../../../src/records/install-days";
import { type Day, dayOf } from "../../../src/records/time";
import type { lineInstallsCalls } from "../../../src/server-calls/line-installs";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { later } from "../../engine/working-days";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { editDate, refuseUnsound } from "../job-dates/answers";
import { typeOf } from "../job-dates/date-types";
import { changeDates, datedJobs, datesOf } from "../job-dates/dates-of-jobs";
import type { StoredJobDate } from "../job-dates/rows";
import { wordsOf } from "../job-dates/when-of";
import { refuseUnlessEditsJobs } from "../orgs/roles";
import { nameOf } from "../orgs/staff";
import { addStep, installProcess, stepsOutOf } from "../routes/line-steps";
import type { StoredStep } from "../routes/rows";
import { steps } from "../routes/tables";
import { installLinesOf } from "./install-lines";

export const lineInstallsAnswers: Answers<typeof lineInstallsCalls> = {
  "lineInstalls:forJob": ({ jobId }, visit) => {
    const job = visit.get(entities, jobId);
    const { days, lines } = installsOf(job, visit);
    const installDate = job.attributes?.install_date;
    return {
      days: days.map((date, index) => asInstallDay(date, index, lines, visit)),
      lines,
      jobDay: typeof installDate === "number" ? dayOf(new Date(installDate)) : undefined,
      installStep: installProcess(visit)?.name,
    };
  },

  "lineInstalls:range": ({ from, to, everyJob }, visit) =>
    datedJobs(visit).flatMap((job) => {
      // `from` is included and `to` is not, so ranges that follow on from each other don't show a
      // day twice. Without `everyJob`, a day counts only if the asking staff member is among its
      // `userIds`.
      const isWanted = ({ day, userIds }: StoredJobDate) => {
        const at = parseISO(day).getTime();
        return at >= from && at < to && (everyJob || userIds?.includes(visit.staff._id));
      };
      // Spares the work on lines for jobs with nothing in the range. It looks at dates of every
      // kind, so a job can pass on a delivery alone; the check on each install day below then
      // drops the rest.
      if (!datesOf(job, visit).some(isWanted)) return [];
      const { days, lines } = installsOf(job, visit);
      return days.flatMap((date, index): DatedInstallDay | [] => {
        // Days are dropped here and not filtered beforehand, so `index` still counts over the
        // whole job: the second of three days stays 2 of 3 when it is the only one in the range.
        if (!isWanted(date)) return [];
        const { id: dayId, count: _count, people: _people, ...day } = asInstallDay(date, index, lines, visit);
        return {
          ...day,
          dayId,
          of: days.length,
          typeName: date.type && typeOf(date).label,
          lines: lines.filter((line) => line.dayId === dayId),
          jobId: job._id,
          job: job.name,
          number: job.number,
          stage: job.stage,
        };
      });
    }),

  "lineInstalls:addDay": ({ jobId, ...given }, visit) => {
    refuseUnlessEditsJobs(visit);
    refuseUnsound(given);
    visit.change({ entityId: jobId, summary: `Added ${wordsOf(given)}` }, (records) =>
      changeDates(records, jobId, visit.now, (dates) => [...dates, { _id: records.newId("date"), jobId, ...given }]),
    );
  },

  "lineInstalls:changeDay": ({ jobId, id, moveOthers, day, from, to, kind, note }, visit) => {
    refuseUnlessEditsJobs(visit);
    // Counts from the stored day, so sending the same change twice is harmless to the other days:
    // from the 10th to the 15th gives 5, and the second time 15 to 15 gives 0.
    const moveBy = (old: StoredJobDate) => differenceInCalendarDays(parseISO(day), parseISO(old.day));
    // A new kind drops the type that went with the old one. A `note` that is left out keeps the
    // stored note, while null clears it.
    editDate(
      visit,
      { jobId, id, verb: "Changed" },
      (old) => ({
        ...old,
        day,
        from,
        to,
        kind,
        type: kind === old.kind ? old.type : undefined,
        note: note === undefined ? old.note : (note ?? undefined),
      }),
      (other, old) => (moveOthers && isInstallDay(other) ? { ...other, day: later(other.day, moveBy(old)) } : other),
    );
  },

  "lineInstalls:removeDay": ({ jobId, id }, visit) => {
    refuseUnlessEditsJobs(visit);
    editDate(visit, { jobId, id, verb: "Took off" }, () => undefined);
  },

  "lineInstalls:set": ({ lines, day, dayId, from, to }, visit) => {
    refuseUnlessEditsJobs(visit);
    if (day) refuseUnsound({ kind: "install", day, from, to });
    const [first] = lines;
    if (!first) throw new Refusal(400, "Say which lines.");
    // The job comes from the first line alone, and the day is looked for or added on that job for
    // the other lines too, so they must all belong to it.
    const { parentId: jobId = "", name } = visit.get(entities, first.itemId);
    const what = lines.length === 1 ? name : `${lines.length} lines`;
    visit.change({ entityId: jobId, summary: `Changed when ${what} goes up` }, (records) => {
      // Found once, before the loop, so that several lines share one day even if it has to be
      // added. Without a day, `at` stays undefined and `putOn` clears the lines' slots.
      const at = day ? { dayId: dayFor(records, visit, { jobId, day, dayId }), from, to } : undefined;
      for (const line of lines) putOn(records, line, at);
    });
  },
};

/**
 * Bump-outs pass as well as installs, so they are numbered with them and move along with
 * `moveOthers`.
 */
const isInstallDay = ({ kind }: StoredJobDate) => isInstallDayKind(kind);

/** A job's install days with the lines on them. */
function installsOf(job: StoredEntity, visit: Visit) {
  // The lines need the dates of all kinds, because `installLinesOf` leaves a line without a step
  // out by seeing that its date is a delivery.
  const dates = datesOf(job, visit);
  return { days: dates.filter(isInstallDay), lines: installLinesOf(job._id, dates, visit) };
}

function asInstallDay(date: StoredJobDate, index: number, lines: InstallLine[], visit: Visit): InstallDay {
  const { _id: id, kind, type, day, from, to, tbc, note, userIds = [] } = date;
  return {
    id,
    n: index + 1,
    day,
    from,
    to,
    tbc,
    note,
    kind: kind === "bump_out" ? kind : "install",
    name: type || kind === "bump_out" ? typeOf(date).label : `Install day ${index + 1}`,
    count: lines.filter(({ dayId }) => dayId === id).length,
    people: userIds.map((userId) => ({ name: nameOf(userId, visit) })),
  };
}

/** The install day that a line is put on. A day that the job doesn't have yet is added, and leaves its install date. */
function dayFor(records: Writer, { now }: Visit, asked: { jobId: string; day: Day; dayId?: string }): string {
  const { jobId, day, dayId } = asked;
  // The calendar day decides and `dayId` only picks between several dates on it. A `dayId` that
  // belongs to another day is passed over.
  const days = datesOf(records.get(entities, jobId), records).filter((date) => isInstallDay(date) && date.day === day);
  const kept = days.find(({ _id }) => _id === dayId) ?? days[0];
  if (kept) return kept._id;
  const added: StoredJobDate = { _id: records.newId("date"), jobId, kind: "install", type: "extra", day };
  changeDates(records, jobId, now, (dates) => [...dates, added]);
  return added._id;
}

/** Puts a line's step on a day; a line that has none gets one. */
function putOn(
  records: Writer,
  { itemId, stepId }: { itemId: string; stepId?: string },
  at?: Pick<StoredStep, "dayId" | "from" | "to">,
): void {
  const own = stepsOutOf(itemId, records).flatMap(({ step, process }) => (process.type === "install" ? step : []));
  // Names all three fields even when `at` is missing, so that the patch clears the day and both
  // times and leaves no start time from an earlier slot.
  const when = { dayId: undefined, from: undefined, to: undefined, ...at };
  const step = own.find(({ _id }) => _id === stepId) ?? own[0];
  if (step) {
    records.patch(steps, step._id, when);
    return;
  }
  const process = installProcess(records);
  if (!process) throw new Refusal(422, "The business has no install step.");
  addStep(records, itemId, { processId: process._id, ...when });
}
