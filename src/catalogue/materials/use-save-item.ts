import { readNow } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import type { SupplierItem } from "@/records/materials";
import { offerSameNames } from "@/screen-kit/saving/same-names";
import type { RecordForm } from "@/screen-kit/saving/use-record-form";
import { useSaveRecord } from "@/screen-kit/saving/use-save-record";
import { formOf, type ItemForm, itemToSave } from "./item-form";

interface SaveItem {
  typeId: string;
  /** What is bought as the material already. */
  items: SupplierItem[];
  /** Nothing for a new one. */
  item?: SupplierItem;
  sheet: RecordForm<ItemForm>;
  prices: boolean;
}

/** Saves the form of a supplier item, and offers to put its supplier right on others. */
export function useSaveItem({ typeId, items, item, sheet, prices }: SaveItem) {
  const saveItem = useSaveRecord(sheet, {
    id: item?._id,
    shown: items,
    read: async () => (await readNow("materialTypes:get", { typeId }))?.items ?? [],
    valuesOf: formOf,
    toSend: (form) => itemToSave(form, prices),
    save: (members, itemId) => save("materialTypes:saveItem", { ...(itemId ? { itemId } : { typeId }), ...members }),
    sharedTexts: ["notes"],
    // The server may write its supplier in another way.
    isFrom: ({ description = "" }, sent) => description === sent.description.trim(),
  });

  return async () => {
    // Before anything is asked of the server: a slip in a number.
    itemToSave(sheet.values, prices);
    if (!(await saveItem())) return false;
    if (item && !item.supplierId && sheet.changed.includes("supplier"))
      await offerSameNames({ place: "supplierItems", exceptId: item._id }, item.supplierName ?? "", {
        name: sheet.values.supplier,
      });
    return true;
  };
}
