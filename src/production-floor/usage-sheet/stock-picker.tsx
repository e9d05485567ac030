import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { StockItem } from "@/records/floor";
import { useFieldsRest } from "@/screen-kit/fields-rest";
import { TapBox } from "@/screen-kit/tap-box";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { TickMark } from "@/screen-kit/tick-mark";
import { joined } from "@/words/joined";

interface StockPickerProps {
  items: readonly StockItem[];
  value?: string;
  onChange: (itemId: string) => void;
}

const [MANY, FEW] = [5, 4];

/** One of the rolls or sheets in stock. Of many, the chosen one and the next few show first. */
export function StockPicker({ items, value, onChange }: StockPickerProps) {
  const [all, showAll] = useState(false);
  const chosenFirst = [...items].sort((one, other) => Number(other._id === value) - Number(one._id === value));
  const shown = all || items.length <= MANY ? items : chosenFirst.slice(0, FEW);
  return (
    <View accessibilityRole="radiogroup">
      {shown.map((item) => (
        <StockRow key={item._id} item={item} chosen={item._id === value} onPress={() => onChange(item._id)} />
      ))}
      {shown.length < items.length && <TextAction label={`Show all ${items.length}`} onPress={() => showAll(true)} />}
    </View>
  );
}

function StockRow({ item, chosen, onPress }: { item: StockItem; chosen: boolean; onPress: () => void }) {
  const theme = useTheme();
  const from = joined([item.supplier, item.code]);
  return (
    <TapBox
      accessibilityRole="radio"
      accessibilityLabel={joined([item.description, from], ", ")}
      aria-checked={chosen}
      disabled={useFieldsRest()}
      onPress={onPress}
      style={styles.row}
    >
      <TickMark on={chosen} shape="radio" />
      <View style={styles.words}>
        <Text style={[font.callout, { color: theme.text }]}>{item.description}</Text>
        {!!from && <Text style={[font.footnote, { color: theme.muted }]}>{from}</Text>}
      </View>
    </TapBox>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: "row", alignItems: "center", gap: space.sm, paddingVertical: 6 },
  words: { flex: 1 },
});
