import { Pressable, StyleSheet, Text } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { Icon } from "@/screen-kit/icon";
import { font, radius, space, useTheme } from "@/screen-kit/theme";

interface ChipProps {
  icon: IconName;
  label: string;
  /** What a screen reader says, where the words alone are too short. */
  accessibilityLabel?: string;
  onPress: () => void;
  /** For words to put in: they stand out, with smaller ones beside them. */
  offers?: { hint?: string; isBest: boolean };
}

/** A small choice that shows what is chosen, or what can be. */
export function Chip({ icon, label, accessibilityLabel = label, onPress, offers }: ChipProps) {
  const { bg, border, input, muted, text } = useTheme();
  const fill = offers && !offers.isBest ? bg : input;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      hitSlop={4}
      onPress={onPress}
      style={({ pressed }) => [styles.chip, offers && styles.offer, { backgroundColor: pressed ? border : fill }]}
    >
      <Icon name={icon} size={14} color={muted} />
      <Text numberOfLines={1} style={[font.footnote, styles.label, { color: offers ? text : muted }]}>
        {label}
      </Text>
      {!!offers?.hint && (
        <Text numberOfLines={1} style={[font.caption, styles.hint, { color: muted }]}>
          {offers.hint}
        </Text>
      )}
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
  offer: { maxWidth: 260 },
  label: { flexShrink: 1, fontWeight: "700" },
  hint: { flexShrink: 2 },
});
