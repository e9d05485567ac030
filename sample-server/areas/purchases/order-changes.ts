/*
 * Starts, changes and removes purchase orders. An order that exists is changed through
 * changeOrder, which asks for the right to prices, patches the row and brings the stock in line
 * within one recorded change on the job. Creating an order and deleting a draft record their
 * changes themselves, as neither touches stock. The days of an order follow its status through
 * datesFor.
 */
import { purchaseStatus } from "../../../src/records/status-words";
import type { purchasesCalls } from "../../../src/server-calls/purchases";
import type { Answers } from "../../engine/answers";
import { filled } from "../../engine/filled";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { refuseUnlessPrices } from "../orgs/roles";
import { billInXero } from "../xero/in-xero";
import { keepGoodsOnHand } from "./arrived-goods";
import type { StoredPurchase } from "./rows";
import { purchases } from "./tables";

/** Changes an order, and tells of it on its job. */
export function changeOrder(visit: Visit, purchaseId: string, what: string, members: Partial<StoredPurchase>): void {
  refuseUnlessPrices(visit);
  const order = visit.get(purchases, purchaseId);
  const { reference, projectId } = order;
  // The order was read before the patch, and patch hands back the row after it. From these two
  // keepGoodsOnHand books only the difference, so a change of note on a received order adds no
  // goods twice.
  visit.change({ entityId: projectId, summary: `${what} ${reference}`, kind: "money" }, (records) =>
    keepGoodsOnHand(records, order, records.patch(purchases, purchaseId, members)),
  );
}

/** What a status does to an order's days. */
export function datesFor(status: string, { now }: Visit): Partial<StoredPurchase> {
  if (status === "ordered") return { orderedAt: now, receivedAt: undefined };
  // Receiving leaves orderedAt out, so the day of ordering stays. Any status but these two clears
  // both days, as when an order goes back to draft.
  return status === "received" ? { receivedAt: now } : { orderedAt: undefined, receivedAt: undefined };
}

function refuseUnlessOpen({ status }: StoredPurchase): void {
  if (status !== "draft" && status !== "ordered") throw new Refusal(422, "That order can't be changed any more.");
}

export const orderChanges = {
  "purchases:create": ({ supplierId, supplierName, projectId }, visit) => {
    refuseUnlessPrices(visit);
    const name = supplierId ? visit.get(entities, supplierId).name : supplierName?.trim();
    if (!name) throw new Refusal(422, "Who are you ordering from?");
    // With a supplier on record the typed name is left empty, so that the name is kept in one
    // place.
    const supplier = { supplierId, supplierName: supplierId ? "" : name };
    const numbers = visit.list(purchases).map(({ reference }) => Number(reference.replace(/\D/g, "")));
    // The next number is one above the highest, not the first gap: PO7 and PO12 give PO13. The 0
    // makes the first order PO1, since Math.max of nothing is -Infinity.
    const reference = `PO${Math.max(0, ...numbers) + 1}`;
    const about = { entityId: projectId, summary: `Started ${reference} to ${name}`, kind: "money" } as const;
    const { _id } = visit.change(about, ({ add }) =>
      add(purchases, { reference, status: "draft", ...supplier, projectId, lines: [] }),
    );
    return { purchaseId: _id };
  },

  "purchases:update": ({ purchaseId, clearExpected, ...changes }, visit) => {
    const members = filled(changes);
    // Clearing the day has a flag of its own, and is spread last so that it wins over a day sent
    // in the same call.
    changeOrder(visit, purchaseId, "Changed", { ...members, ...(clearExpected && { expectedAt: undefined }) });
  },

  "purchases:addLine": ({ purchaseId, ...line }, visit) => {
    const order = visit.get(purchases, purchaseId);
    refuseUnlessOpen(order);
    changeOrder(visit, purchaseId, `Put ${line.description} on`, { lines: [...order.lines, line] });
  },

  "purchases:removeLine": ({ purchaseId, index }, visit) => {
    const { lines } = visit.get(purchases, purchaseId);
    const line = lines[index];
    if (!line) throw new Refusal(422, "That line isn't on the order any more.");
    // A received order may lose a line as well, and changeOrder then takes its goods off the
    // stock.
    changeOrder(visit, purchaseId, `Took ${line.description} off`, { lines: lines.toSpliced(index, 1) });
  },

  "purchases:setStatus": ({ purchaseId, status }, visit) => {
    const row = purchaseStatus(status);
    if (!row) throw new Refusal(422, `There is no status "${status}".`);
    // A bill is looked for only on receipt. For other statuses this is false, which spreads to
    // nothing and leaves xero as it was.
    const bill = status === "received" && { xero: billInXero(visit.get(purchases, purchaseId), visit) };
    const members = { status, ...datesFor(status, visit), ...bill };
    changeOrder(visit, purchaseId, `Marked as ${row.label.toLowerCase()}:`, members);
  },

  "purchases:remove": ({ purchaseId }, visit) => {
    const { status, reference, projectId } = visit.get(purchases, purchaseId);
    // Once past draft, an order is kept and marked as cancelled. If it had been received, its
    // goods leave the stock with that. Only drafts are deleted, and these never count as having
    // brought goods.
    if (status !== "draft") return changeOrder(visit, purchaseId, "Cancelled", { status: "cancelled" });
    refuseUnlessPrices(visit);
    visit.change({ entityId: projectId, summary: `Deleted ${reference}`, kind: "money" }, ({ remove }) =>
      remove(purchases, purchaseId),
    );
  },
} satisfies Partial<Answers<typeof purchasesCalls>>;
