import { useState } from "react";
import { nothingIfRefused } from "@/app-frame/api-error";
import { didItLand } from "@/app-frame/did-it-land";
import { save } from "@/app-frame/save";
import { useAddOnce } from "@/app-frame/use-add-once";
import { readNow } from "@/app-frame/use-rpc";
import type { SupplierItem } from "@/records/materials";
import { offerSameNames } from "@/screen-kit/same-names";
import type { RecordForm } from "@/screen-kit/use-record-form";
import { formOf, type ItemForm, isSavedAs, itemToSave } from "./item-form";

interface SaveItem {
  typeId: string;
  /** What is bought as the material already. */
  items: SupplierItem[];
  /** Nothing for a new one. */
  item?: SupplierItem;
  sheet: RecordForm<ItemForm>;
  prices: boolean;
}

/**
 * Saves the form of a supplier item: a new one once, and of another one only what was changed. False when the user backs
 * out.
 */
export function useSaveItem({ typeId, items, item, sheet, prices }: SaveItem) {
  const readItems = async () => (await readNow("materialTypes:get", { typeId }))?.items ?? [];
  const { add } = useAddOnce<SupplierItem, ItemForm>({
    read: readItems,
    idOf: ({ _id }) => _id,
    isFrom: (entry, sent) => isSavedAs(entry, sent, prices),
  });
  const [opened] = useState(item);

  const change = (itemId: string, form: ItemForm) =>
    save("materialTypes:saveItem", { itemId, ...itemToSave(form, prices) }).catch(
      // The server may write a value in its own way, so only a match tells something.
      didItLand(
        async () => (await readItems()).some((one) => one._id === itemId && isSavedAs(one, form, prices)) || undefined,
      ),
    );

  async function addNew(form: ItemForm) {
    const send = () => save("materialTypes:saveItem", { typeId, ...itemToSave(form, prices) });
    const added = await add(form, send, items);
    // A try that got no answer has come through after all; what was typed since then is still to be saved.
    if (added.entry && !isSavedAs(added.entry, form, prices)) await change(added.entry._id, form);
  }

  async function changeItem({ _id: itemId, supplierId, supplierName = "" }: SupplierItem): Promise<boolean> {
    const now = (await readItems().catch(nothingIfRefused))?.find(({ _id }) => _id === itemId);
    const hasNewSupplier = sheet.changed.includes("supplier");
    if (now && !(await sheet.mayReplace(formOf(now), ["notes"]))) return false;
    const form = sheet.toSave(now && formOf(now));
    await change(itemId, form);
    if (hasNewSupplier && !supplierId)
      await offerSameNames({ place: "supplierItems", exceptId: itemId }, supplierName, { name: form.supplier });
    return true;
  }

  return async () => {
    // Before anything is asked of the server: a slip in a number.
    itemToSave(sheet.values, prices);
    if (opened) return changeItem(opened);
    await addNew(sheet.values);
    return true;
  };
}
