import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { UsageSuggestion } from "@/records/floor";
import { Button } from "@/screen-kit/button";
import { Chip } from "@/screen-kit/chip";
import { Field } from "@/screen-kit/field";
import { FlowingText } from "@/screen-kit/flowing-text";
import { Loaded } from "@/screen-kit/loaded";
import { Sheet } from "@/screen-kit/sheet";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { madeWithWords } from "../floor-words";
import { StockPicker } from "./stock-picker";
import { matchingItem, stockChoices } from "./usage-rules";
import { useStockChange } from "./use-stock-change";

const CHANGE_REASONS = ["Out of stock", "Better colour match", "Old stock to use up"];

interface ChangeStockSheetProps {
  stepId: string;
  name: string;
  onClose: () => void;
  onSaved: () => void;
}

/** Has a step use other stock from now on, and tells the office why. */
export function ChangeStockSheet({ stepId, name, onClose, onSaved }: ChangeStockSheetProps) {
  const read = useRpc("usage:suggest", { stepId });
  /** The picked items, by the material's type. */
  const [picked, setPicked] = useState<Record<string, string>>({});
  const [why, setWhy] = useState("");
  const reason = why.trim();
  const changeStock = useStockChange(stepId);
  const { run, busy } = useAction(async () => {
    if (!read.data) return;
    await changeStock(reason, read.data, (now) => stockChoices(now, picked));
    onSaved();
  });
  return (
    <Sheet
      title={`Change stock: ${name}`}
      subtitle="Pick what you're using instead. It's used for this from now on, the office is told, and the price stays as quoted."
      changed={!!reason || Object.keys(picked).length > 0}
      busy={busy}
      onClose={onClose}
      footer={
        <>
          <Button label="Cancel" kind="secondary" disabled={busy} onPress={onClose} />
          <Button label="Use this stock" disabled={!reason || !Object.keys(picked).length} busy={busy} onPress={run} />
        </>
      }
    >
      <Loaded read={read}>
        {(suggestion) => (
          <StockForm
            suggestion={suggestion}
            picked={picked}
            onPick={(typeId, itemId) => setPicked({ ...picked, [typeId]: itemId })}
            why={why}
            onWhy={setWhy}
          />
        )}
      </Loaded>
    </Sheet>
  );
}

interface StockFormProps {
  suggestion: UsageSuggestion;
  picked: Readonly<Record<string, string>>;
  onPick: (typeId: string, itemId: string) => void;
  why: string;
  onWhy: (why: string) => void;
}

function StockForm({ suggestion: { options, planned, last }, picked, onPick, why, onWhy }: StockFormProps) {
  const theme = useTheme();
  const muted = [font.subhead, { color: theme.muted }];
  if (!options.length) return <Text style={muted}>This step doesn't bring in any material.</Text>;
  return (
    <>
      {options.map(({ material_type_id: typeId, typeName, items }) => {
        const plan = planned.find(({ material_type_id }) => material_type_id === typeId);
        const now = plan?.supplier_item_id ?? matchingItem(items, plan?.options)?._id;
        return (
          <View key={typeId} style={[styles.card, { backgroundColor: theme.card, borderColor: theme.border }]}>
            <Text style={muted}>
              <Text style={[font.body, styles.bold, { color: theme.text }]}>{typeName}</Text>
              {!!plan?.name && <FlowingText>{` · now ${plan.name}`}</FlowingText>}
            </Text>
            {items.length ? (
              <StockPicker items={items} value={picked[typeId] ?? now} onChange={(itemId) => onPick(typeId, itemId)} />
            ) : (
              <Text style={muted}>No rolls or sheets set up for this material yet. Add them under Materials.</Text>
            )}
          </View>
        );
      })}
      <Text style={[font.subhead, styles.bold, { color: theme.text }]}>Why</Text>
      <View style={styles.reasons}>
        {CHANGE_REASONS.map((words) => (
          <Chip key={words} label={words} on={why === words} onPress={() => onWhy(why === words ? "" : words)} />
        ))}
      </View>
      <Field
        label="Or say why"
        placeholder="The 3162 roll ran out halfway"
        value={CHANGE_REASONS.includes(why) ? "" : why}
        onChangeText={onWhy}
        multiline
      />
      {last && <FlowingText style={muted}>{madeWithWords(last)}</FlowingText>}
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.xs, padding: space.md, borderWidth: StyleSheet.hairlineWidth, borderRadius: radius.lg },
  bold: { fontWeight: "700" },
  reasons: { flexDirection: "row", flexWrap: "wrap", gap: space.sm },
});
