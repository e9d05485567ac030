import { Pressable, StyleSheet, Text } from "react-native";
import { useFieldsRest } from "@/screen-kit/fields-rest";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";

interface ValuePillProps {
  value: string;
  accessibilityLabel: string;
  /** Said after the label, where that doesn't name the value. */
  "aria-valuetext"?: string;
  onPress: () => void;
}

/** A day or a time at the end of its row; a tap picks another. */
export function ValuePill({ value, ...press }: ValuePillProps) {
  const theme = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      hitSlop={8}
      disabled={useFieldsRest()}
      {...press}
      style={({ pressed }) => [styles.pill, { backgroundColor: pressed ? theme.border : theme.input }]}
    >
      <Text style={[font.body, equalDigits, { color: theme.text }]}>{value}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pill: { paddingHorizontal: space.sm, paddingVertical: space.xs, borderRadius: radius.sm },
});
