import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useTextSize } from "@/platform/use-text-size";
import { numberTyped } from "@/records/amount";
import { TextAction } from "@/screen-kit/text-action";
import { TextBox, type TextBoxProps } from "@/screen-kit/text-box";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { StockPicker } from "./stock-picker";
import { type UsedMaterial, unitWords } from "./usage-rules";

interface UsedCardProps {
  material: UsedMaterial;
  onChange: (material: UsedMaterial) => void;
}

/** One material: which stock it was, how much, what was wasted and from which batch. */
export function UsedCard({ material, onChange }: UsedCardProps) {
  const theme = useTheme();
  const { name, items, stockId, qty, waste, batch, plan } = material;
  const [asksWaste, askWaste] = useState(!!waste);
  const muted = [font.callout, { color: theme.muted }];
  const box = [styles.card, { backgroundColor: theme.card, borderColor: theme.border }];
  return (
    <View style={box}>
      <Text style={[font.body, styles.name, { color: theme.text }]}>{name}</Text>
      {items.length > 0 && (
        <StockPicker items={items} value={stockId} onChange={(id) => onChange({ ...material, stockId: id })} />
      )}
      <View style={styles.line}>
        <AmountInput
          accessibilityLabel="How much was used"
          value={qty}
          onChangeText={(text) => onChange({ ...material, qty: text })}
        />
        <Text style={muted}>{unitWords(plan.unit)} used</Text>
        {asksWaste ? (
          <View style={styles.line}>
            <AmountInput
              accessibilityLabel="How much was wasted"
              value={waste}
              onChangeText={(text) => onChange({ ...material, waste: text })}
              // Unless it was noted before, somebody has just asked for it.
              autoFocus={!waste}
            />
            <Text style={muted}>wasted</Text>
          </View>
        ) : (
          <TextAction label="+ Some wasted" onPress={() => askWaste(true)} />
        )}
      </View>
      <TextBox
        accessibilityLabel="Roll or batch"
        placeholder="Roll or batch, if it matters: “roll 3, lot 24A”"
        value={batch}
        onChangeText={(text) => onChange({ ...material, batch: text })}
        style={styles.input}
      />
    </View>
  );
}

const AmountInput = ({ onChangeText, ...input }: TextBoxProps & { onChangeText: (text: string) => void }) => (
  <TextBox
    inputMode="decimal"
    selectTextOnFocus
    {...input}
    onChangeText={(text) => onChangeText(numberTyped(text))}
    style={[styles.input, styles.amount, { width: 84 * useTextSize() }]}
  />
);

const styles = StyleSheet.create({
  card: { gap: space.sm, padding: space.md, borderWidth: StyleSheet.hairlineWidth, borderRadius: radius.lg },
  name: { fontWeight: "700" },
  line: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.sm },
  input: {
    minHeight: 44,
    paddingHorizontal: space.md,
    fontSize: 16,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.md,
  },
  amount: { textAlign: "center" },
});
