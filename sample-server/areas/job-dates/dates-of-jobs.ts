import { format } from "date-fns/format";
import { parseISO } from "date-fns/parseISO";
import type { EntityAttributes } from "../../../src/records/entities";
import type { JobDateKind } from "../../../src/records/job-dates";
import { type Day, type Instant, isDay } from "../../../src/records/time";
import type { Visit, Writer } from "../../engine/store";
import { events } from "../calendar/tables";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { linesToMake } from "../lines/job-lines";
import { type StepWithProcess, stepsOutOf } from "../routes/line-steps";
import { steps } from "../routes/tables";
import type { StoredJobDate } from "./rows";
import { jobDates } from "./tables";

type OwnDate = Pick<StoredJobDate, "kind" | "type"> & { attribute: string };

/** What a job bears itself of its dates: the day of the next one of each of these, until it is ticked off. */
const OWN_DATES: OwnDate[] = [
  { kind: "install", attribute: "install_date" },
  { kind: "event", attribute: "event_date" },
  { kind: "delivery", attribute: "delivery_date" },
  { kind: "artwork_due", attribute: "artwork_due_date" },
  { kind: "ready_by", type: "due", attribute: "due_date" },
];

/** The job's next date of a kind, or of one of the business's own types; once all are ticked off, the last. */
export function nextOf(
  dates: StoredJobDate[],
  { kind, type }: { kind?: string; type?: string },
): StoredJobDate | undefined {
  const alike = dates.filter((date) => date.kind === kind && date.type === type);
  return alike.find(({ done }) => !done) ?? alike.at(-1);
}

const inOrder = (dates: StoredJobDate[]) => {
  const place = ({ day, from }: StoredJobDate) => `${day} ${from ?? ""}`;
  return dates.sort((a, b) => place(a).localeCompare(place(b)));
};

/** Nine in the morning stands for a day without a time. */
export const instantOf = (day: Day): Instant => parseISO(`${day}T09:00`).getTime();

function dayOf(value: unknown): Day | undefined {
  if (typeof value === "number") return format(value, "yyyy-MM-dd") as Day;
  return isDay(value) ? value : undefined;
}

/** A job's dates, first to last. Where the job's own attribute says another day, somebody has moved that date there. */
export function datesOf(job: StoredEntity, { list }: Pick<Visit, "list">): StoredJobDate[] {
  const kept = inOrder(list(jobDates, { jobId: job._id }));
  const own = OWN_DATES.map((ownDate) => {
    const { kind, type, attribute } = ownDate;
    const next = nextOf(kept, ownDate);
    const day = dayOf(job.attributes?.[attribute]);
    if (!day) return { next, now: next?.done && next };
    if (next?.day === day) return { next, now: next };
    return { next, now: { _id: `${job._id}-${attribute}`, jobId: job._id, kind, type, ...next, day, done: undefined } };
  });
  const others = kept.filter((date) => own.every(({ next }) => next !== date));
  return inOrder([...others, ...own.flatMap(({ now }) => now || [])]);
}

/** The live jobs that go up on a day, or have other dates that somebody has typed. */
export function datedJobs({ list }: Pick<Visit, "list">): StoredEntity[] {
  const jobIds = new Set(list(jobDates).map(({ jobId }) => jobId));
  return list(entities, { kind: "project" }).filter(
    ({ _id, status, attributes }) => (jobIds.has(_id) || attributes?.install_date) && status !== "archived",
  );
}

/** Whether a date stands in the list of dates. Jobs whose dates nobody has touched since bear them alone. */
export const isTyped = ({ _id }: StoredJobDate, { see }: Pick<Visit, "see">): boolean => !!see(jobDates, _id);

/** The attribute of the job that a date stands for. */
export const replacedBy = (date: StoredJobDate, dates: StoredJobDate[]): string | undefined =>
  OWN_DATES.find((ownDate) => nextOf(dates, ownDate) === date)?.attribute;

/**
 * The day on which a line goes up, or is delivered: the one it was put on, else the job's next one for that. What wasn't
 * ready for a day that is done waits for the next.
 */
export function dayOfStep({ step, process }: StepWithProcess, dates: StoredJobDate[]): StoredJobDate | undefined {
  const next = nextOf(dates, { kind: process.type });
  const own = dates.find(({ _id }) => _id === step.dayId) ?? next;
  return own?.done && !step.doneAt && next && !next.done ? next : own;
}

/** What has no step for it goes up with the job's first install after it is made, or else out with a delivery. */
export function dayWithoutStep(dates: StoredJobDate[], madeAt: Instant): StoredJobDate | undefined {
  const daysOf = (way: JobDateKind) => dates.filter(({ kind, type }) => kind === way && !type);
  return [...daysOf("install"), ...daysOf("delivery")].find(({ done, doneAt = 0 }) => !done || madeAt <= doneAt);
}

/** The date that is the job's due date as well, when that has nothing of its own to say. */
export function dueWith(dates: StoredJobDate[]): StoredJobDate | undefined {
  const due = dates.find(({ type }) => type === "due");
  if (!due || due.note || due.userIds?.length) return undefined;
  return dates.find((date) => date !== due && date.day === due.day);
}

/** The dates with one of them ticked off, or to be done again. The due date that it stands for has no tick of its own. */
export function withTick(dates: StoredJobDate[], id: string, doneAt?: Instant): StoredJobDate[] {
  const isAlsoDue = dueWith(dates)?._id === id;
  return dates.map((date) =>
    date._id === id || (isAlsoDue && date.type === "due") ? { ...date, done: doneAt !== undefined, doneAt } : date,
  );
}

/** Another day may be the job's next one now; the lines stay on theirs as long as there is one. */
function keepLinesOnTheirDays(records: Writer, jobId: string, was: StoredJobDate[], dates: StoredJobDate[]) {
  const isThere = (dayId?: string) => dates.some(({ _id }) => _id === dayId);
  for (const one of linesToMake(jobId, records).flatMap(({ _id }) => stepsOutOf(_id, records))) {
    if (isThere(one.step.dayId)) continue;
    const dayId = dayOfStep(one, was)?._id;
    if (dayOfStep(one, dates)?._id !== dayId && isThere(dayId)) records.patch(steps, one.step._id, { dayId });
  }
}

/** Changes a job's dates, and with them what the job bears itself. */
export function changeDates(
  records: Writer,
  jobId: string,
  now: Instant,
  edit: (dates: StoredJobDate[]) => StoredJobDate[],
): void {
  const { get, list, add, remove, patch } = records;
  const job = get(entities, jobId);
  const kept = list(jobDates, { jobId });
  const was = datesOf(job, { list });
  const dates = inOrder(edit(was));
  keepLinesOnTheirDays(records, jobId, was, dates);
  for (const { _id } of kept) if (dates.every((date) => date._id !== _id)) remove(jobDates, _id);
  for (const date of dates) if (!kept.includes(date)) add(jobDates, date);
  // Whoever is on an install day is on its event in the calendar.
  for (const { _id, dayId } of list(events, { jobId })) {
    const day = dates.find((date) => date._id === dayId && !kept.includes(date));
    if (day) patch(events, _id, { userIds: day.userIds ?? [] });
  }

  const attributes: EntityAttributes = { ...job.attributes };
  for (const ownDate of OWN_DATES) {
    const next = nextOf(dates, ownDate);
    const day = next?.done ? undefined : next?.day;
    if (day !== dayOf(attributes[ownDate.attribute])) attributes[ownDate.attribute] = day && instantOf(day);
  }
  patch(entities, jobId, { attributes, changedAt: now });
}
