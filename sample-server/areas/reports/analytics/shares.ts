/*
 * Splits the money invoiced in a span by customer and by product, and lists the jobs behind it.
 * The jobs arrive with their invoices already cut down to the span, so whatever is billed on them
 * here belongs to it. Both splits group first, then value the groups in cents, sort them and keep
 * the biggest. A share is measured against the total from before that cut.
 */
import type { CustomerShare, InvoicedJob, WorkShare } from "../../../../src/records/analytics";
import { sum } from "../../../../src/words/sum";
import type { Visit } from "../../../engine/store";
import { entities } from "../../entities/tables";
import { invoiceReference } from "../../numbers/references";
import { type Cents, toDollars } from "../../pricing/cents";
import { billed, type JobFacts } from "./facts";
import { shareOf } from "./figures";

/**
 * Groups beyond this are dropped, not added up as a rest, so the shares shown can come to less
 * than 100.
 */
const SHOWN = 10;

/** Puts what belongs together under one key. */
function grouped<Item>(items: Item[], keyOf: (item: Item) => string): [string, Item[]][] {
  // A Map keeps the order in which keys were first met, and sorting is stable, so groups of equal
  // value stay in that order.
  const groups = new Map<string, Item[]>();
  for (const item of items) {
    const key = keyOf(item);
    groups.set(key, [...(groups.get(key) ?? []), item]);
  }
  return [...groups];
}

/**
 * Jobs without a customer share one key and so make up a single row.
 */
const customerOf = ({ job }: JobFacts): string => job.parentId ?? "none";
/**
 * Whatever see doesn't find gets this name, and so do the jobs without a customer.
 */
const nameOf = (id: string, { see }: Visit): string => see(entities, id)?.name ?? "No customer";
const total = (jobs: JobFacts[]): Cents => sum(jobs.map(billed));

/**
 * Rows come from the span itself: a customer with invoices in the earlier one alone has no row.
 * One who is new has 0 as `before`, while without a comparison that key is left out.
 */
export function biggestCustomers(invoiced: JobFacts[], before: JobFacts[] | undefined, visit: Visit): CustomerShare[] {
  const all = total(invoiced);
  const earlier = new Map(grouped(before ?? [], customerOf));
  return grouped(invoiced, customerOf)
    .map(([key, jobs]) => ({ key, jobs, value: total(jobs) }))
    .sort((one, other) => other.value - one.value)
    .slice(0, SHOWN)
    .map(({ key, jobs, value }) => ({
      key,
      name: nameOf(key, visit),
      value: toDollars(value),
      share: shareOf(value, all),
      jobs: jobs.length,
      ...(before && { before: toDollars(total(earlier.get(key) ?? [])) }),
    }));
}

/** What the final invoices billed, by product. Deposits are parts of the same lines. */
export function whatSold(invoiced: JobFacts[], { see }: Visit): WorkShare[] {
  const lines = invoiced.flatMap(({ job, invoices }) =>
    invoices.flatMap((invoice) =>
      invoice.lines.flatMap(({ lineId, total: value = 0 }) => {
        // A line that has no lineId, isn't found or comes to 0 or less is left out.
        const line = lineId ? see(entities, lineId) : undefined;
        return line && value > 0 ? [{ jobId: job._id, name: line.attributes?.product_name ?? line.name, value }] : [];
      }),
    ),
  );
  // Adds up just the lines kept above, so the shares are parts of what the products brought in,
  // which can differ from the amount invoiced.
  const all = sum(lines.map(({ value }) => value));
  // The name is the key, so lines of the same name fall together across jobs. Three such lines on
  // two jobs give 3 lines and 2 jobs, as the Set counts a job once.
  return grouped(lines, ({ name }) => String(name))
    .map(([name, of]) => ({ name, of, value: sum(of.map((line) => line.value)) }))
    .sort((one, other) => other.value - one.value)
    .slice(0, SHOWN)
    .map(({ name, of, value }) => ({
      name,
      value: toDollars(value),
      share: shareOf(value, all),
      lines: of.length,
      jobs: new Set(of.map(({ jobId }) => jobId)).size,
    }));
}

/** The jobs invoiced, the biggest first. */
export const jobsBehind = (invoiced: JobFacts[], visit: Visit): InvoicedJob[] =>
  invoiced
    .map((facts) => ({ facts, value: billed(facts) }))
    .sort((one, other) => other.value - one.value)
    .map(({ facts: { job, invoices }, value }) => ({
      id: job._id,
      name: job.name,
      reference: invoices.at(-1)?.reference ?? invoiceReference(job, []),
      customer: nameOf(job.parentId ?? "", visit),
      day: invoices.at(-1)?.day as InvoicedJob["day"],
      value: toDollars(value),
    }));
