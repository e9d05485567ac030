/*
 * Works out where a job's dates go when it is made again, first as a plan to show and then as rows
 * for the new job. Both pick the same main date, count the days from it to the chosen one, and
 * pass that number to `later` for each date, so they agree for the same day. Without a chosen day,
 * the plan only suggests one and the copy shifts nothing.
 */
import { addWeeks } from "date-fns/addWeeks";
import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import { format } from "date-fns/format";
import { parseISO } from "date-fns/parseISO";
import type { DatesPlan } from "../../../src/records/job-dates";
import type { Day } from "../../../src/records/time";
import type { jobsCalls } from "../../../src/server-calls/jobs";
import type { Answers } from "../../engine/answers";
import type { Visit, Writer } from "../../engine/store";
import { later } from "../../engine/working-days";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { typeOf } from "../job-dates/date-types";
import { changeDates, datesOf } from "../job-dates/dates-of-jobs";
import type { StoredJobDate } from "../job-dates/rows";
import { activeLinesOf } from "../lines/job-lines";
import { jobTemplates } from "./tables";

/** Where the dates go when a job is made again, or started from a template. */
export const datesPlanCalls = {
  "jobs:datesPlan": ({ entityId = "", templateId, when }, visit) => {
    if (!templateId) {
      const job = visit.get(entities, entityId);
      return { ...planFor(job, visit, when), check: whatToCheck(job, visit) };
    }
    // The job behind a template may be gone; then there is no plan, just an empty list of things
    // to check.
    const job = visit.see(entities, visit.get(jobTemplates, templateId).fromJobId);
    return { ...(job && { ...planFor(job, visit, when), fromJob: job.name }), check: [] };
  },
} satisfies Partial<Answers<typeof jobsCalls>>;

function whatToCheck({ _id, parentId = "" }: StoredEntity, visit: Visit): string[] {
  const customer = visit.see(entities, parentId);
  // Roles that don't see prices aren't told which lines lack one. A price of zero counts as none.
  const unpriced = visit.role.prices
    ? activeLinesOf(_id, visit)
        .filter(({ attributes }) => !attributes?.unit_price)
        .map(({ name }) => name)
    : [];
  return [
    ...(customer?.status === "archived" ? [`${customer.name} is archived.`] : []),
    ...(unpriced.length ? [`No price yet: ${unpriced.join(", ")}.`] : []),
  ];
}

/**
 * Negative when the second day is earlier, which moves the dates back.
 */
const daysBetween = (from: Day, to: Day) => differenceInCalendarDays(parseISO(to), parseISO(from));

/** What the job is made for: the event, else the day on which it goes up or out. */
const anchorOf = (dates: StoredJobDate[]): StoredJobDate | undefined =>
  (["event", "install", "delivery", "pickup"] as const)
    .map((kind) => dates.find((date) => date.kind === kind && !date.type))
    .find(Boolean) ?? dates[0];

/** The same day of the week, with two weeks or more to make everything. */
function sameWeekday(day: Day, now: number): Day {
  // A day 20 days ago gives (20 + 14) / 7, rounded up to 5 weeks, and so lands 15 days from now.
  // For a day 30 days ahead the result is -2, and the minimum of one week applies. Whole weeks are
  // what keeps the weekday.
  const weeks = Math.ceil((differenceInCalendarDays(now, parseISO(day)) + 14) / 7);
  return format(addWeeks(parseISO(day), Math.max(weeks, 1)), "yyyy-MM-dd") as Day;
}

function planFor(job: StoredEntity, visit: Visit, when?: Day): Omit<DatesPlan, "check"> {
  const dates = datesOf(job, visit);
  const anchor = anchorOf(dates);
  // Only a job without dates has no main one, since the first date is the last resort.
  if (!anchor) return {};
  const plan = {
    anchor: { label: typeOf(anchor).label, day: anchor.day, suggest: sameWeekday(anchor.day, visit.now) },
  };
  if (!when) return plan;
  const days = daysBetween(anchor.day, when);
  const moved = dates.map((date) => ({
    key: date._id,
    label: typeOf(date).label,
    day: date.day,
    now: later(date.day, days),
  }));
  return { ...plan, moved, days };
}

/** Gives a new job the dates of another; without a day for the main one they stay as they are. */
export function copyDates(records: Writer, visit: Visit, from: StoredEntity, jobId: string, when?: Day): void {
  const dates = datesOf(from, visit);
  const anchor = anchorOf(dates);
  const days = anchor && when ? daysBetween(anchor.day, when) : 0;
  // The new dates start unticked and with nobody assigned, under ids of their own, so the rows of
  // the old job stay as they are.
  const moved = dates.map(
    ({ done: _done, doneAt: _doneAt, userIds: _userIds, ...date }): StoredJobDate => ({
      ...date,
      _id: records.newId("date"),
      jobId,
      day: later(date.day, days),
    }),
  );
  changeDates(records, jobId, visit.now, () => moved);
}
