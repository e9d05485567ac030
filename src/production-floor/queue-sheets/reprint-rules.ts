import type { LastUse, PlannedMaterial, StockChoice, UsageSuggestion } from "@/records/floor";

/** How many are made again: at least one, and no more than there are. */
export const toMakeAgain = (typed: string, target: number): number => Math.min(Math.max(Number(typed) || 1, 1), target);

const isOfType = ({ material_type_id }: PlannedMaterial, { materialTypeId }: LastUse) =>
  material_type_id === materialTypeId;

/**
 * What puts a step back on the stock that it was last made with; nothing when that isn't known, or is what is planned
 * anyway.
 */
export function lastStock({ planned, last }: Pick<UsageSuggestion, "planned" | "last">): StockChoice[] | undefined {
  const isOther = planned.some((plan) => last && isOfType(plan, last) && plan.supplier_item_id !== last.supplierItemId);
  if (!last?.supplierItemId || !isOther) return undefined;
  return planned.map((plan) => {
    const { material_type_id, options = {}, supplier_item_id } = plan;
    if (isOfType(plan, last))
      return { material_type_id, options: last.options ?? options, supplier_item_id: last.supplierItemId };
    return { material_type_id, options, ...(supplier_item_id && { supplier_item_id }) };
  });
}
