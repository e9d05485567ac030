import type { Writer } from "../../engine/store";
import { supplierItems } from "../material-types/tables";
import { usedOf } from "../usage/used-stock";
import type { StoredPurchase } from "./rows";

/** What has arrived is on hand, for as long as its order counts as received. */
export function keepGoodsOnHand(records: Writer, before: StoredPurchase, after: StoredPurchase): void {
  const [had, has] = [goodsOf(before), goodsOf(after)];
  for (const id of new Set([...had.keys(), ...has.keys()])) {
    const more = (has.get(id) ?? 0) - (had.get(id) ?? 0);
    const { stocked, ...item } = records.get(supplierItems, id);
    if (!more || stocked == null) continue;
    // Where more was used than had been counted, none is on hand, and the goods come on top of that.
    records.patch(supplierItems, id, { stocked: Math.max(stocked, usedOf(item, records)) + more });
  }
}

/** How many of which supplier items an order has brought. */
function goodsOf({ status, lines }: StoredPurchase): Map<string, number> {
  const goods = new Map<string, number>();
  for (const { supplierItemId, quantity = 1 } of status === "received" ? lines : [])
    if (supplierItemId) goods.set(supplierItemId, (goods.get(supplierItemId) ?? 0) + quantity);
  return goods;
}
