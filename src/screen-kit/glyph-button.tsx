import { StyleSheet } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { Icon } from "./icon";
import { TapArea } from "./tap-area";
import { radius, useTheme } from "./theme";

interface GlyphButtonProps {
  icon: IconName;
  /** What a screen reader says. */
  label: string;
  onPress: () => void;
  /** "dark" is for the black ground of a picture, in both schemes. */
  look?: "plain" | "soft" | "primary" | "dark";
  disabled?: boolean;
}

/** A round button with a glyph and no words, for a thumb that taps it many times. */
export function GlyphButton({ icon, label, onPress, look = "plain", disabled = false }: GlyphButtonProps) {
  const theme = useTheme();
  const { fill, ink } = {
    plain: { fill: theme.input, ink: theme.text },
    soft: { fill: theme.primarySoft, ink: theme.primary },
    primary: { fill: theme.primaryFill, ink: theme.primaryText },
    dark: { fill: "#FFFFFF2E", ink: "#FFFFFF" },
  }[look];
  return (
    <TapArea
      accessibilityLabel={label}
      disabled={disabled}
      hitSlop={4}
      onPress={onPress}
      style={[styles.button, { backgroundColor: fill }, disabled && styles.disabled]}
    >
      <Icon name={icon} size={22} color={ink} />
    </TapArea>
  );
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, borderRadius: radius.pill, alignItems: "center", justifyContent: "center" },
  disabled: { opacity: 0.4 },
});
