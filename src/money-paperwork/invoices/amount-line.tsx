/*
 * Sets a label and an amount on one line, muted by default and bold in the text colour for a sum.
 * The label takes up the free width, which pushes the amounts to the right edge.
 */
import { StyleSheet, Text, View } from "react-native";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";

interface AmountLineProps {
  label: string;
  amount: string;
  /** For the sum at the end. */
  strong?: boolean;
}

/** What something comes to, as on a bill. */
export function AmountLine({ label, amount, strong = false }: AmountLineProps) {
  const theme = useTheme();
  const look = [font.subhead, { color: strong ? theme.text : theme.muted }, strong && styles.strong];
  return (
    <View style={styles.line}>
      <Text numberOfLines={2} style={[look, styles.label]}>
        {label}
      </Text>
      <Text style={[look, equalDigits]}>{amount}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: "row", gap: space.md },
  label: { flex: 1 },
  strong: { fontWeight: "700" },
});
