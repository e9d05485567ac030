/*
 * Works out what a job charged, what it cost and the margin between them. Revenue and cost are
 * found apart from each other, each as an amount in cents with its basis, or undefined when there
 * is nothing to go by. marginOf subtracts them and turns cents into dollars only in its answer. It
 * checks no role itself, so its callers must do that first.
 */
import type { FigureBasis, JobMargin } from "../../../src/records/job-figures";
import { joined } from "../../../src/words/joined";
import { sum } from "../../../src/words/sum";
import type { Visit } from "../../engine/store";
import { issuedOn } from "../invoices/reads";
import { supplierItems } from "../material-types/tables";
import { asSent } from "../purchases/order-reads";
import type { StoredPurchase } from "../purchases/rows";
import { purchases } from "../purchases/tables";
import { quotesOf } from "../quotes/reads";
import { costOfOne } from "../usage/plan";
import { usesOn } from "../usage/used-stock";
import { type Cents, toCents, toDollars } from "./cents";
import { amountsOf, isUnpriced, jobLines, subtotalOf } from "./papers";

/** What a figure comes to, and what it rests on. */
type Figure = [Cents, FigureBasis] | undefined;

/** What the job charged: by its invoices once everything is billed, before that by what the customer has accepted. */
export function revenueOf(jobId: string, visit: Visit): Figure {
  const invoices = issuedOn(jobId, visit);
  // A deposit or part payment alone is not the whole charge, so invoices count only once one of
  // them is final; then all of them are summed, ex GST.
  if (invoices.some(({ kind }) => kind === "final"))
    return [sum(invoices.map((invoice) => amountsOf(invoice).subtotal)), "invoice"];
  const accepted = quotesOf(jobId, visit).find(({ status }) => status === "accepted");
  if (accepted) return [amountsOf(accepted).subtotal, "quote"];
  const lines = jobLines(jobId, visit);
  // A job without lines gives undefined too, since every holds for an empty list. One priced line
  // is enough for an estimate, in which the unpriced ones count as 0.
  return lines.every(isUnpriced) ? undefined : [subtotalOf(lines), "estimate"];
}

function costOf(jobId: string, visit: Visit): Figure {
  const orders = visit
    .list(purchases, { projectId: jobId })
    .filter(({ status }) => status === "ordered" || status === "received");
  const ordered = sum(orders.map((order) => toCents(asSent(order, visit).totalExTax ?? 0)));
  const used = usedFromStock(jobId, orders, visit);
  // Any stock used makes the whole cost an estimate, even when orders are part of it.
  if (used) return [ordered + used, "estimate"];
  return orders.length ? [ordered, "order"] : undefined;
}

/** What has been used on a job. What was ordered for the job itself is in the cost of its orders. */
function usedFromStock(jobId: string, orders: StoredPurchase[], visit: Visit): Cents {
  // Without this set, an item ordered for the job and then used on it would be counted twice.
  const ordered = new Set(orders.flatMap(({ lines }) => lines.map(({ supplierItemId }) => supplierItemId)));
  return sum(
    usesOn(jobId, visit).map(({ supplierItemId = "", qty, unit }) => {
      const item = visit.see(supplierItems, supplierItemId);
      return !item || ordered.has(supplierItemId) ? 0 : toCents(qty * costOfOne(item, unit));
    }),
  );
}

export function marginOf(jobId: string, visit: Visit): JobMargin {
  const [revenue, cost] = [revenueOf(jobId, visit), costOf(jobId, visit)];
  // Both are pairs, so an amount of 0 still counts as known. Revenue of 100,000 cents and cost of
  // 65,000 leave 35,000: 350 dollars, or 35 %. With a revenue of 0 there is a margin but no
  // percentage.
  const margin = revenue && cost && revenue[0] - cost[0];
  const missing = [!revenue && "None of its lines has a price.", !cost && "Nothing has been ordered for it."];
  return {
    revenue: revenue ? toDollars(revenue[0]) : undefined,
    revenueBasis: revenue?.[1],
    cost: cost ? toDollars(cost[0]) : undefined,
    costBasis: cost?.[1],
    margin: margin === undefined ? undefined : toDollars(margin),
    marginPercent: margin !== undefined && revenue?.[0] ? (100 * margin) / revenue[0] : undefined,
    unknownReason: joined(missing, " ") || undefined,
  };
}
