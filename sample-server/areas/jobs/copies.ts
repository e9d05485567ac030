/*
 * Makes a new job out of an existing one, with its lines, their parts and steps, its links and its
 * dates, all in one change. The copy begins at quoting, whatever stage the original has reached,
 * and the attributes of job and lines pass through the same filter. Dates are written last, as
 * they need the id of the new job.
 */
import type { EntityAttributes } from "../../../src/records/entities";
import type { jobsCalls } from "../../../src/server-calls/jobs";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { ATTRIBUTE_DEFS } from "../entities/attribute-defs";
import type { StoredEntity } from "../entities/rows";
import { entities, links } from "../entities/tables";
import { activeLinesOf } from "../lines/job-lines";
import { copySteps } from "../routes/line-steps";
import { copyDates } from "./dates-plan";
import { addJob } from "./new-job";

/** Making a job again. */
export const copyCalls = {
  "jobs:duplicate": ({ entityId, when }, visit) => {
    // Only an explicit false refuses; a role that leaves this unset may copy.
    if (visit.role.editJobs === false) throw new Refusal(403, "Ask the office to copy jobs.");
    const job = visit.get(entities, entityId);
    return visit.change({ summary: `Copied ${job.name}`, kind: "created" }, (records) => {
      const copy = copyJob(records, visit, job._id);
      copyDates(records, visit, job, copy._id, when);
      return { entityId: copy._id };
    });
  },
} satisfies Partial<Answers<typeof jobsCalls>>;

/** What a copy doesn't take over: quoting, payment and holds start again, and the dates come by themselves. */
const NOT_COPIED = [
  ...["quote_number", "quote_sent_at", "customer_po", "deposit_amount", "ai_price"],
  ...["on_hold", "hold_reason", "hold", "notes_for"],
  ...["event_date", "delivery_date", "artwork_due_date"],
  ...(ATTRIBUTE_DEFS.project ?? []).filter(({ type }) => type?.startsWith("date")).map(({ key }) => key),
];

/**
 * For example, { unit_price: 40, customer_po: "A1" } becomes { unit_price: 40 }. Missing
 * attributes give an empty object.
 */
export const copied = (attributes: EntityAttributes = {}): EntityAttributes =>
  Object.fromEntries(Object.entries(attributes).filter(([key]) => !NOT_COPIED.includes(key)));

function copyJob(records: Writer, visit: Visit, jobId: string): StoredEntity {
  const { add, get, list, newId } = records;
  // The status is left behind, so the copy of an archived job isn't handed on as archived.
  const { status: _status, askedAt: _askedAt, chased: _chased, attributes, ...job } = get(entities, jobId);
  const copy = addJob(records, visit, { ...job, stage: "quoting", attributes: copied(attributes) });
  const copyLine = ({ status: _was, ...line }: StoredEntity, parentId: string) => {
    const made = { parentId, stage: undefined, attributes: copied(line.attributes), changedAt: visit.now };
    // The new id comes last, or the one spread in from the old line would win.
    const { _id } = add(entities, { ...line, ...made, _id: newId("line") });
    copySteps(records, line._id, _id);
    // Parts are copied the same way under the new line's id, however deep they go.
    for (const part of activeLinesOf(line._id, records)) copyLine(part, _id);
  };
  for (const line of activeLinesOf(jobId, records)) copyLine(line, copy._id);
  // Links are followed in both directions: a person's "belongs_to" points at the job, while
  // "bill_to" points away from it.
  for (const { kind, fromId } of list(links, { toId: jobId })) add(links, { kind, fromId, toId: copy._id });
  for (const { kind, toId } of list(links, { fromId: jobId })) add(links, { kind, fromId: copy._id, toId });
  return copy;
}
