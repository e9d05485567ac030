import { Pressable, StyleSheet, Text } from "react-native";
import { font, radius, useTheme } from "@/screen-kit/theme";

interface ChoicePillProps {
  label: string;
  /** What a screen reader says, where the words alone are too short. */
  accessibilityLabel?: string;
  chosen: boolean;
  /** Shares one line with several others. */
  narrow?: boolean;
  onPress: () => void;
}

/** One of several answers that can be picked and taken back. */
export function ChoicePill({ label, accessibilityLabel = label, chosen, narrow = false, onPress }: ChoicePillProps) {
  const theme = useTheme();
  const resting = chosen
    ? { backgroundColor: theme.primaryFill, borderColor: theme.primaryFill }
    : { backgroundColor: theme.card, borderColor: theme.border };
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      aria-selected={chosen}
      onPress={onPress}
      style={({ pressed }) => [styles.pill, narrow && styles.narrow, resting, pressed && { opacity: 0.6 }]}
    >
      <Text
        maxFontSizeMultiplier={narrow ? 1.2 : undefined}
        style={[font.subhead, styles.label, { color: chosen ? theme.primaryText : theme.text }]}
      >
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pill: {
    minWidth: 44,
    minHeight: 44,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
  narrow: { flex: 1, minWidth: 0, paddingHorizontal: 0, borderRadius: radius.md },
  label: { fontWeight: "600" },
});
