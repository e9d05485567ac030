import { StyleSheet, View } from "react-native";
import { readNow, useRpc } from "@/app-frame/reading/use-rpc";
import type { PurchaseOrder } from "@/records/purchases";
import { Button } from "@/screen-kit/button";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { Field } from "@/screen-kit/field";
import { useBroughtUp } from "@/screen-kit/page/page-top";
import { SideBySide } from "@/screen-kit/side-by-side";
import { space } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { type OrderLineDraft, pickItem, retyped } from "./pick-item";

interface AddLineFormProps {
  order: PurchaseOrder;
  draft: OrderLineDraft;
  setDraft: (draft: OrderLineDraft) => void;
  /** It opens on a tap, and wasn't just left standing there. */
  isNew: boolean;
  onAdd: () => void;
  adding: boolean;
}

/** What is ordered next: picked from what suppliers sell, or typed. */
export function AddLineForm({ order, draft, setDraft, isNew, onAdd, adding }: AddLineFormProps) {
  const choose = useChooser();
  const { data: types } = useRpc("materialTypes:list");
  const picking = useAction(async () => {
    const picked = await pickItem(draft, order, async () => types ?? readNow("materialTypes:list"), choose);
    if (picked) setDraft(picked);
  });
  return (
    <View {...useBroughtUp(isNew)} style={styles.form}>
      <Button
        label={draft.supplierItemId ? "Pick another of their items" : "Pick from supplier items"}
        icon="list-outline"
        kind="secondary"
        busy={picking.busy}
        onPress={picking.run}
      />
      <Field
        label="What"
        value={draft.description}
        onChangeText={(text) => setDraft(retyped(draft, text))}
        autoFocus={isNew}
        hint={draft.code && `Their code ${draft.code}`}
      />
      <SideBySide>
        <Field
          label="How many"
          value={draft.quantity}
          onChangeText={(quantity) => setDraft({ ...draft, quantity })}
          inputMode="decimal"
          selectTextOnFocus
        />
        <Field
          label="Cost each (ex GST)"
          value={draft.unitCost}
          onChangeText={(unitCost) => setDraft({ ...draft, unitCost })}
          inputMode="decimal"
        />
      </SideBySide>
      <Button label="Add to order" busy={adding} onPress={onAdd} />
    </View>
  );
}

const styles = StyleSheet.create({ form: { gap: space.md, padding: space.lg } });
