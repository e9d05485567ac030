/*
 * Changes the contacts of a job, which are kept in three ways: the customer as the job's parent,
 * the payer as a "bill_to" link from the job, and the addressee as a name in the job's attributes
 * plus a "belongs_to" link from the person. Each call checks the job and the contact before its
 * change begins. Setting the customer or the payer also runs through a helper that compares each
 * line's usual price level before and after.
 */
import type { jobsCalls } from "../../../src/server-calls/jobs";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities, links } from "../entities/tables";
import { linesOf, setOnLine } from "../lines/job-lines";
import { refuseUnlessEditsJobs } from "../orgs/roles";
import { usualLevelId } from "../price-variants/answers";
import { productOf } from "../products/differences";

/** Whom a job is for, who pays, and whom its papers are addressed to. */
export const contactCalls = {
  "jobs:setCustomer": ({ entityId, customerId }, visit) => {
    const job = jobToChange(visit, entityId);
    // Without an id the customer is taken off, and the job's parent becomes undefined.
    const customer = customerId ? contact(visit, customerId, "company") : undefined;
    const summary = customer ? `Made ${customer.name} the customer` : "Took the customer off";
    visit.change({ entityId, summary }, (records) =>
      withUsualLevels(job._id, visit, records, () =>
        records.patch(entities, job._id, { parentId: customer?._id, changedAt: visit.now }),
      ),
    );
  },

  "jobs:setPayer": ({ entityId, payerId }, visit) => {
    const job = jobToChange(visit, entityId);
    const payer = payerId ? contact(visit, payerId, "company") : undefined;
    const summary = `Changed who pays to ${payer?.name ?? "the customer"}`;
    visit.change({ entityId, summary }, (records) =>
      withUsualLevels(job._id, visit, records, () => {
        // Earlier links go first, so that one payer at most is left; without a new one, the
        // customer pays.
        for (const { _id } of records.list(links, { fromId: job._id, kind: "bill_to" })) records.remove(links, _id);
        if (payer) records.add(links, { fromId: job._id, toId: payer._id, kind: "bill_to" });
      }),
    );
  },

  "jobs:setAttention": ({ entityId, personId }, visit) => {
    const job = jobToChange(visit, entityId);
    const person = contact(visit, personId, "person");
    visit.change({ entityId, summary: `Addressed the papers to ${person.name}` }, ({ get, list, add, patch }) => {
      const { attributes } = get(entities, job._id);
      patch(entities, job._id, { attributes: { ...attributes, contact_name: person.name }, changedAt: visit.now });
      const link = { fromId: person._id, toId: job._id, kind: "belongs_to" } as const;
      // Addressing the same person again adds no second link. Links from people addressed earlier
      // stay.
      if (!list(links, link).length) add(links, link);
    });
  },
} satisfies Partial<Answers<typeof jobsCalls>>;

/**
 * Changes whom a job is for. Its lines keep their prices, but those at the price level that was usual for it are priced at
 * the new one from then on; a level that somebody has picked stays.
 */
function withUsualLevels(jobId: string, { now }: Visit, records: Writer, change: () => void): void {
  // Runs once before the change and once after it, and reads through the writer so that the second
  // run sees what was changed.
  const levels = () =>
    linesOf(jobId, records).map((line) => {
      const product = productOf(line, records);
      return { line, usual: product && usualLevelId(product, jobId, records) };
    });
  const before = levels();
  change();
  // Lines are paired by position, so the change passed in must not add, remove or reorder any.
  for (const [n, { line, usual: priceVariantId }] of levels().entries()) {
    const { product_instance } = line.attributes ?? {};
    const was = before[n]?.usual;
    // Say the usual level goes from A to B: a line at A moves to B, while one at C was picked by
    // hand and stays. A line without a level follows too if there was no usual one before.
    if (was !== priceVariantId && was === product_instance?.priceVariantId)
      setOnLine(records, now, line._id, { product_instance: { ...product_instance, priceVariantId } });
  }
}

/** Jobs know whom their papers are addressed to by name, so they learn a new one. */
export function followName(before: StoredEntity, name: string, { get, list, patch }: Writer): void {
  for (const { toId } of list(links, { fromId: before._id, kind: "belongs_to" })) {
    const { attributes } = get(entities, toId);
    // A job that has been addressed to somebody else since keeps that name, although the link is
    // still there.
    if (attributes?.contact_name === before.name)
      patch(entities, toId, { attributes: { ...attributes, contact_name: name } });
  }
}

function jobToChange(visit: Visit, jobId: string): StoredEntity {
  const job = visit.get(entities, jobId);
  refuseUnlessEditsJobs(visit);
  return job;
}

function contact(visit: Visit, id: string, kind: "company" | "person"): StoredEntity {
  const entity = visit.get(entities, id);
  if (entity.kind !== kind) throw new Refusal(422, `${entity.name} isn't a ${kind}.`);
  return entity;
}
