/*
 * Answers the calls that read purchase orders, turning each stored row into what the app gets
 * through `asSent`. That step looks up the job and the supplier's present name, and works out the
 * totals from the lines, so none of these are kept with the order. The role in `visit` decides
 * twice: whether orders beyond one job may be listed or counted, and whether costs are sent.
 */
import type { PurchaseOrder } from "../../../src/records/purchases";
import { PURCHASE_STATUSES, purchaseStatus } from "../../../src/records/status-words";
import type { purchasesCalls } from "../../../src/server-calls/purchases";
import { joined } from "../../../src/words/joined";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { matches } from "../../engine/search";
import type { Visit } from "../../engine/store";
import { withoutLetters } from "../entities/jobs";
import { entities } from "../entities/tables";
import { mayOpen } from "../orgs/roles";
import type { StoredPurchase, StoredPurchaseLine } from "./rows";
import { nameOnFile } from "./suppliers";
import { purchases } from "./tables";

/** In whole cents, since a unit may cost a part of one. */
const centsOf = ({ quantity, unitCostExTax }: StoredPurchaseLine): number =>
  Math.round(Math.round((unitCostExTax ?? 0) * 10_000) * (quantity ?? 1)) / 100;

/** An order with what follows from its lines and its job. Who may not see prices gets none. */
export function asSent({ lines, ...order }: StoredPurchase, visit: Visit): PurchaseOrder {
  const job = order.projectId ? visit.see(entities, order.projectId) : undefined;
  // Each line is rounded to whole cents before the sum, so the total equals the line totals shown.
  // Two lines at 0.125 come to 13 cents each and 0.26 together, not 0.25. A line without a cost
  // counts as nothing, one without a quantity as a single unit.
  const cents = lines.map((line) => Math.round(centsOf(line)));
  const [first] = lines;
  return {
    ...order,
    supplierName: nameOnFile(order.supplierId, visit) ?? order.supplierName,
    statusLabel: purchaseStatus(order.status)?.label ?? order.status,
    jobNumber: job?.number,
    jobName: job?.name,
    lines: lines.map(({ materialTypeId: _type, supplierItemId: _item, unitCostExTax, ...line }, index) => ({
      ...line,
      index,
      ...(visit.role.prices && { unitCostExTax, totalExTax: (cents[index] ?? 0) / 100 }),
    })),
    totalExTax: visit.role.prices ? cents.reduce((sum, one) => sum + one, 0) / 100 : undefined,
    firstLine: first && joined([first.quantity, first.description], " × "),
  };
}

/**
 * Sorts the given array in place. Numeric comparison puts PO10 above PO9, where plain text order
 * would not.
 */
const latestFirst = (orders: StoredPurchase[]) =>
  orders.sort((one, other) => other.reference.localeCompare(one.reference, "en-AU", { numeric: true }));

/** Whoever doesn't open the orders sees what was ordered for a job, not all that the business orders. */
function refuseUnlessBuyer({ role }: Visit): void {
  if (!mayOpen(role, "purchases")) throw new Refusal(403, "Ask the office what is on order.");
}

export const orderReads = {
  "purchases:list": ({ status, statuses, search, projectId, limit }, visit) => {
    // With a job named, the buyer check is skipped and the filter below keeps to that job. The
    // search comes after `asSent` because job names and numbers aren't in the stored row, and the
    // limit comes last so that it counts matches.
    if (!projectId) refuseUnlessBuyer(visit);
    return latestFirst(visit.list(purchases))
      .filter((order) => (!status || order.status === status) && (!statuses || statuses.includes(order.status)))
      .filter((order) => !projectId || order.projectId === projectId)
      .map((order) => asSent(order, visit))
      .filter(({ reference, supplierName, jobNumber, jobName }) =>
        search ? matches(withoutLetters(search), reference, supplierName, jobNumber, jobName) : true,
      )
      .slice(0, limit);
  },

  "purchases:counts": (_args, visit) => {
    refuseUnlessBuyer(visit);
    // A status without orders still gets its key, with a count of 0.
    return Object.fromEntries(
      PURCHASE_STATUSES.map(({ key }) => [key, { count: visit.list(purchases, { status: key }).length }]),
    );
  },

  "purchases:forJob": ({ projectId }, visit) =>
    latestFirst(visit.list(purchases, { projectId })).map((order) => asSent(order, visit)),

  "purchases:get": ({ purchaseId }, visit) => {
    const order = visit.see(purchases, purchaseId);
    return order ? asSent(order, visit) : null;
  },
} satisfies Partial<Answers<typeof purchasesCalls>>;
