import type { UsageEntry, UsedStock } from "../../../src/records/floor";
import type { Visit, Writer } from "../../engine/store";
import { supplierItems } from "../material-types/tables";
import type { StoredStep } from "../routes/rows";
import { planOf, stockFor } from "./plan";
import type { StoredUse } from "./rows";
import { materialUses } from "./tables";

/** Notes what a step has used, and takes it off stock where that is counted. */
export function spend(
  records: Writer,
  { now, staff }: Visit,
  stepId: string,
  entries: UsageEntry[],
  source: StoredUse["source"],
): void {
  for (const entry of entries) {
    records.add<StoredUse>(materialUses, { ...entry, stepId, source, by: staff._id, at: now });
    countStock(records, entry, -1);
  }
}

/** Puts back on stock what a step was noted to have used. */
export function putBack(records: Writer, stepId: string): void {
  for (const use of records.list(materialUses, { stepId })) {
    countStock(records, use, 1);
    records.remove(materialUses, use._id);
  }
}

function countStock(records: Writer, { supplier_item_id, qty, waste = 0 }: UsageEntry, turn: 1 | -1): void {
  const [item] = supplier_item_id ? records.list(supplierItems, { _id: supplier_item_id }) : [];
  if (item?.stockOnHand == null) return;
  const left = item.stockOnHand + turn * (qty + waste);
  records.patch(supplierItems, item._id, { stockOnHand: Math.max(0, Math.round(left * 100) / 100) });
}

/**
 * A finished step has used what was planned, as far as that is clear. Where several items are in stock somebody has to
 * say which it was.
 */
export function spendAsPlanned(records: Writer, visit: Visit, step: StoredStep): { ask: boolean; used: UsedStock[] } {
  const planned = planOf(step, records).map(({ type, name, ...plan }) => {
    const stock = stockFor(type, plan.options);
    const [only] = stock.length === 1 ? stock : stock.filter(({ _id }) => _id === plan.supplier_item_id);
    return { entry: { ...plan, supplier_item_id: only?._id }, only, name, choices: stock.length };
  });
  spend(
    records,
    visit,
    step._id,
    planned.map(({ entry }) => entry),
    "estimate",
  );
  return {
    ask: planned.some(({ only, choices }) => !only && choices > 1),
    used: planned.map(({ only, name }) => ({ stock: only?.description, name })),
  };
}
