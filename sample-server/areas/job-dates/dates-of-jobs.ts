import { format, parseISO } from "date-fns";
import type { EntityAttributes } from "../../../src/records/entities";
import { type Day, type Instant, isDay } from "../../../src/records/time";
import type { Visit, Writer } from "../../engine/store";
import { events } from "../calendar/tables";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { linesToMake } from "../lines/job-lines";
import { deliveryStepsOf, installStepsOf } from "../routes/line-steps";
import type { StoredStep } from "../routes/rows";
import { steps } from "../routes/tables";
import { typeOf } from "./date-types";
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

/** "Delivery", for the attribute `delivery_date`. */
export function wordFor(key: string): string | undefined {
  const found = OWN_DATES.find(({ attribute }) => attribute === key);
  return found && typeOf(found).label;
}

function nextOf(
  dates: StoredJobDate[],
  { kind, type }: Pick<StoredJobDate, "kind" | "type">,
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

/** The day that a line goes up, or is delivered: the one it was put on, else the job's next one for that. */
export const dayOfStep = (
  step: StoredStep | undefined,
  dates: StoredJobDate[],
  kind: "install" | "delivery" = "install",
): StoredJobDate | undefined => dates.find(({ _id }) => _id === step?.dayId) ?? nextOf(dates, { kind });

/** What has no step for it goes up with the job's install; where nothing goes up, it is delivered with the rest. */
export const dayWithoutStep = (dates: StoredJobDate[]): StoredJobDate | undefined =>
  dayOfStep(undefined, dates) ?? dayOfStep(undefined, dates, "delivery");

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
  const stepsOut = { install: installStepsOf, delivery: deliveryStepsOf };
  for (const kind of ["install", "delivery"] as const)
    for (const { step } of linesToMake(jobId, records).flatMap(({ _id }) => stepsOut[kind](_id, records))) {
      const dayId = dayOfStep(step, was, kind)?._id;
      const hasLeft = dayOfStep(step, dates, kind)?._id !== dayId;
      if (hasLeft && dates.some((date) => date._id === dayId)) records.patch(steps, step._id, { dayId });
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
