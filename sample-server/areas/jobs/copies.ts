import { addWeeks, differenceInCalendarDays, format, parseISO } from "date-fns";
import type { EntityAttributes } from "../../../src/records/entities";
import type { Day } from "../../../src/records/time";
import type { jobsCalls } from "../../../src/server-calls/jobs";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { later } from "../../engine/working-days";
import { ATTRIBUTE_DEFS } from "../entities/attribute-defs";
import type { StoredEntity } from "../entities/rows";
import { activeLinesOf, entities, links } from "../entities/tables";
import { typeOf } from "../job-dates/date-types";
import { changeDates, datesOf } from "../job-dates/dates-of-jobs";
import type { StoredJobDate } from "../job-dates/rows";
import { copySteps } from "../routes/line-steps";

/** Making a job again. */
export const copyCalls = {
  "jobs:datesPlan": ({ entityId, when }, visit) => {
    if (!entityId) throw new Refusal(422, "That template isn't here any more.");
    const job = visit.get(entities, entityId);
    const dates = datesOf(job, visit);
    const anchor = anchorOf(dates);
    const plan = {
      anchor: anchor && { label: typeOf(anchor).label, day: anchor.day, suggest: sameWeekday(anchor.day, visit.now) },
      check: whatToCheck(job, visit),
    };
    if (!anchor || !when) return plan;
    const days = daysBetween(anchor.day, when);
    const moved = dates.map((date) => ({
      key: date._id,
      label: typeOf(date).label,
      day: date.day,
      now: later(date.day, days),
    }));
    return { ...plan, moved, days };
  },

  "jobs:duplicate": ({ entityId, when }, visit) => {
    if (visit.role.editJobs === false) throw new Refusal(403, "Ask the office to copy jobs.");
    const job = visit.get(entities, entityId);
    const dates = datesOf(job, visit);
    const anchor = anchorOf(dates);
    const days = anchor && when ? daysBetween(anchor.day, when) : 0;
    return visit.change({ summary: `Copied ${job.name}`, kind: "created" }, (records) => {
      const copy = copyJob(records, visit, job._id);
      const moved = dates.map(
        ({ done: _done, userIds: _userIds, ...date }): StoredJobDate => ({
          ...date,
          _id: records.newId("date"),
          jobId: copy._id,
          day: later(date.day, days),
        }),
      );
      changeDates(records, copy._id, visit.now, () => moved);
      return { entityId: copy._id };
    });
  },
} satisfies Partial<Answers<typeof jobsCalls>>;

const daysBetween = (from: Day, to: Day) => differenceInCalendarDays(parseISO(to), parseISO(from));

/** What the job is made for: the event, else the day on which it goes up or out. */
const anchorOf = (dates: StoredJobDate[]): StoredJobDate | undefined =>
  (["event", "install", "delivery", "pickup"] as const)
    .map((kind) => dates.find((date) => date.kind === kind && !date.type))
    .find(Boolean) ?? dates[0];

/** The same day of the week, with two weeks or more to make everything. */
function sameWeekday(day: Day, now: number): Day {
  const weeks = Math.ceil((differenceInCalendarDays(now, parseISO(day)) + 14) / 7);
  return format(addWeeks(parseISO(day), Math.max(weeks, 1)), "yyyy-MM-dd") as Day;
}

function whatToCheck({ _id, parentId = "" }: StoredEntity, visit: Visit): string[] {
  const customer = visit.see(entities, parentId);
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

/** What a copy doesn't take over: quoting, payment and holds start again, and the dates come by themselves. */
const NOT_COPIED = [
  ...["quote_number", "customer_po", "deposit_amount", "on_hold", "hold_reason", "hold", "notes_for"],
  ...["event_date", "delivery_date", "artwork_due_date"],
  ...(ATTRIBUTE_DEFS.project ?? []).filter(({ type }) => type?.startsWith("date")).map(({ key }) => key),
];

const copied = (attributes: EntityAttributes = {}): EntityAttributes =>
  Object.fromEntries(Object.entries(attributes).filter(([key]) => !NOT_COPIED.includes(key)));

function copyJob(records: Writer, { now }: Visit, jobId: string): StoredEntity {
  const { add, get, list, newId } = records;
  const job = get(entities, jobId);
  const number = 1 + Math.max(...list(entities, { kind: "project" }).map((other) => other.number ?? 0));
  const copyOf = ({ status: _status, ...record }: StoredEntity, members: Partial<StoredEntity>) =>
    add(entities, { ...record, attributes: copied(record.attributes), changedAt: now, ...members });

  const copy = copyOf(job, { _id: newId("job"), number, stage: "quoting" });
  const copyLine = (line: StoredEntity, parentId: string) => {
    const { _id } = copyOf(line, { _id: newId("line"), parentId, stage: undefined });
    copySteps(records, line._id, _id);
    for (const part of activeLinesOf(line._id, records)) copyLine(part, _id);
  };
  for (const line of activeLinesOf(jobId, records)) copyLine(line, copy._id);
  for (const { kind, fromId } of list(links, { toId: jobId })) add(links, { kind, fromId, toId: copy._id });
  for (const { kind, toId } of list(links, { fromId: jobId })) add(links, { kind, fromId: copy._id, toId });
  return copy;
}
