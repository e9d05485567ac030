import { Field } from "@/screen-kit/field";
import type { RecordForm } from "@/screen-kit/saving/use-record-form";
import { SideBySide } from "@/screen-kit/side-by-side";
import type { ItemForm } from "./item-form";
import { SupplierField } from "./supplier-field";

interface ItemFieldsProps {
  sheet: RecordForm<ItemForm>;
  prices: boolean;
}

/** What a supplier's item is called there and here, how many there are, and what it costs. */
export function ItemFields({ sheet: { values, set }, prices }: ItemFieldsProps) {
  const typed = (name: keyof ItemForm) => ({
    value: values[name],
    onChangeText: (text: string) => set({ [name]: text }),
  });
  const number = (name: keyof ItemForm) => ({ ...typed(name), keyboardType: "decimal-pad" as const });
  return (
    <>
      <Field {...typed("description")} label="Description" placeholder="As it appears on their invoice" />
      <SupplierField value={values.supplier} onChange={(supplier) => set({ supplier })} prices={prices} />
      <SideBySide>
        <Field {...typed("code")} label="Their code" autoCapitalize="characters" />
        <Field {...typed("unit")} label="Unit" placeholder="sheet, roll, box" />
      </SideBySide>
      <SideBySide>
        <Field {...typed("pack")} label="Pack" placeholder="e.g. 10" />
        <Field {...typed("stockNumber")} label="Stock no." placeholder="Ours" autoCapitalize="characters" />
        <Field {...number("onHand")} label="On hand" />
      </SideBySide>
      {prices && (
        <SideBySide>
          <Field {...number("costEach")} label="Cost each" />
          <Field {...number("costSqm")} label="Cost per m²" />
          <Field {...number("sellPrice")} label="We sell at" />
        </SideBySide>
      )}
      <Field {...typed("notes")} label="Notes" multiline />
    </>
  );
}
