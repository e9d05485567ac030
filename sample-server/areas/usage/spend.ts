import type { UsageEntry, UsedStock } from "../../../src/records/floor";
import type { Visit, Writer } from "../../engine/store";
import type { StoredStep } from "../routes/rows";
import { planOf, stockFor } from "./plan";
import type { StoredUse } from "./rows";
import { materialUses } from "./tables";

/** Notes what a step has used. What is on hand follows from that. */
export function spend(
  records: Writer,
  { now, staff }: Visit,
  stepId: string,
  entries: UsageEntry[],
  source: StoredUse["source"],
): void {
  // What was wasted before is noted with it, so that it alone isn't taken for all that somebody has told.
  for (const { _id } of records.list(materialUses, { stepId, qty: 0 })) records.patch(materialUses, _id, { source });
  for (const entry of entries)
    records.add<StoredUse>(materialUses, { ...entry, stepId, source, by: staff._id, at: now });
}

/** Pieces that aren't done after all have used nothing. What was wasted stays gone, and so does the share of those made. */
export function putBack(records: Writer, uses: Partial<StoredUse>, made = 0): void {
  for (const { _id, qty, waste } of records.list(materialUses, uses)) {
    if (made || waste) records.patch(materialUses, _id, { qty: qty * made, source: "estimate" });
    else records.remove(materialUses, _id);
  }
}

/** A share of what a step has used was for nothing. */
export function waste(records: Writer, stepId: string, share: number): void {
  for (const { _id, qty, waste: before = 0 } of records.list(materialUses, { stepId }))
    records.patch(materialUses, _id, { waste: before + qty * share });
}

/**
 * A finished step has used what was planned, as far as that is clear. Where several items are in stock somebody has to
 * say which it was.
 */
export function spendAsPlanned(records: Writer, visit: Visit, step: StoredStep): { ask: boolean; used: UsedStock[] } {
  // The pieces that were made before it was opened again are in the plan.
  putBack(records, { stepId: step._id, source: "estimate" });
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
