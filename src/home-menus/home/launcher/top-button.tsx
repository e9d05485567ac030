/*
 * Draws a rounded button with a word and, if given, an icon before it. Colours come from `ink`, so
 * that it can be read on the background behind it, unless `strong` sets its own.
 */
import { Pressable, StyleSheet, Text } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { Icon } from "@/screen-kit/icon";
import { radius } from "@/screen-kit/theme";
import type { HomeInk } from "../use-home-ink";

interface TopButtonProps {
  label: string;
  icon?: IconName;
  /**
   * What a screen reader says in place of `label`, for a word too short to stand alone.
   */
  said?: string;
  onPress: () => void;
  ink: HomeInk;
  /**
   * White with bold blue words, whatever the ink.
   */
  strong?: boolean;
  /** Lower, for a row of small things. */
  small?: boolean;
}

/** A pill on the background. */
export function TopButton({ label, icon, said = label, onPress, ink, strong = false, small = false }: TopButtonProps) {
  const colour = strong ? "#1D4ED8" : ink.buttonText;
  // The touch area comes to the same height in both sizes: 34 + 2 × 5 and 26 + 2 × 9 are both 44.
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={said}
      hitSlop={small ? 9 : 5}
      onPress={onPress}
      style={({ pressed }) => [
        styles.pill,
        small && styles.small,
        { backgroundColor: strong ? "#FFFFFF" : ink.button, opacity: pressed ? 0.7 : 1 },
      ]}
    >
      {icon && <Icon name={icon} size={small ? 14 : 16} color={colour} />}
      <Text
        maxFontSizeMultiplier={1.1}
        style={[styles.label, small && styles.smallLabel, { color: colour, fontWeight: strong ? "700" : "600" }]}
      >
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pill: {
    minHeight: 34,
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    paddingHorizontal: 14,
    borderRadius: radius.pill,
  },
  small: { minHeight: 26, gap: 3, paddingHorizontal: 10 },
  label: { fontSize: 15 },
  smallLabel: { fontSize: 13 },
});
