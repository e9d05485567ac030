import { amountToSend } from "@/records/amount";
import { str } from "@/records/attributes";
import type { SupplierItem } from "@/records/materials";

/** What stands on the form of a supplier item: texts as they are typed. */
export type ItemForm = Record<
  | "description"
  | "supplier"
  | "code"
  | "unit"
  | "pack"
  | "stockNumber"
  | "onHand"
  | "costEach"
  | "costSqm"
  | "sellPrice"
  | "notes",
  string
>;

/** Without an item, the form of a new one. */
export const formOf = (item: Partial<SupplierItem> = {}): ItemForm => ({
  description: str(item.description) ?? "",
  supplier: str(item.supplierName) ?? "",
  code: str(item.code) ?? "",
  unit: str(item.unit) ?? "",
  pack: str(item.packQty) ?? "",
  stockNumber: str(item.stockNumber) ?? "",
  onHand: str(item.stockOnHand) ?? "",
  costEach: str(item.costEach) ?? "",
  costSqm: str(item.costSqm) ?? "",
  sellPrice: str(item.sellPrice) ?? "",
  notes: str(item.notes) ?? "",
});

const filled = (text: string) => text.trim() || undefined;

/** What saves the form. Those who may not see what it costs leave that alone. */
export const itemToSave = (form: ItemForm, prices: boolean) => ({
  description: form.description.trim(),
  supplierName: filled(form.supplier),
  matchSupplier: true,
  code: filled(form.code),
  unit: filled(form.unit),
  packQty: filled(form.pack),
  stockNumber: filled(form.stockNumber) ?? null,
  stockOnHand: amountToSend(form.onHand) ?? null,
  notes: filled(form.notes),
  ...(prices && {
    costEach: amountToSend(form.costEach),
    costSqm: amountToSend(form.costSqm),
    sellPrice: amountToSend(form.sellPrice),
  }),
});
