import { Pressable, StyleSheet, Text } from "react-native";
import { Icon, type IconName } from "@/screen-kit/icon";
import { font, radius, space, useTheme } from "@/screen-kit/theme";

interface ChipProps {
  icon: IconName;
  label: string;
  onPress: () => void;
}

/** A small choice that shows what is chosen. */
export function Chip({ icon, label, onPress }: ChipProps) {
  const { border, input, muted } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      hitSlop={4}
      onPress={onPress}
      style={({ pressed }) => [styles.chip, { backgroundColor: pressed ? border : input }]}
    >
      <Icon name={icon} size={14} color={muted} />
      <Text numberOfLines={1} style={[font.footnote, styles.label, { color: muted }]}>
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  chip: {
    maxWidth: 200,
    minHeight: 36,
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    paddingHorizontal: space.md,
    borderRadius: radius.pill,
  },
  label: { flexShrink: 1, fontWeight: "700" },
});
