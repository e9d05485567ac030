import { ActivityIndicator, type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { useRestAround } from "./fields-rest";
import { Icon } from "./icon";
import { TapTarget } from "./tap-target";
import { font, radius, space, useTheme } from "./theme";
import { type Palette, parts } from "./theme-tokens";
import { useLines } from "./use-lines";

export type ButtonKind = "primary" | "soft" | "danger" | "secondary" | "plain";

const colours: Record<ButtonKind, { ink: keyof Palette; fill?: keyof Palette }> = {
  primary: { ink: "primaryText", fill: "primaryFill" },
  soft: { ink: "primary", fill: "primarySoft" },
  danger: { ink: "danger", fill: "dangerSoft" },
  secondary: { ink: "primary", fill: "card" },
  plain: { ink: "primary" },
};

interface ButtonProps {
  label: string;
  /** What a screen reader says, where the words alone are too short. */
  accessibilityLabel?: string;
  onPress?: () => void;
  icon?: IconName;
  /** For a button that opens a choice. */
  chevron?: boolean;
  kind?: ButtonKind;
  size?: "md" | "sm";
  /** Shows a spinner and takes no taps. */
  busy?: boolean;
  disabled?: boolean;
  /** A smaller line under the label. */
  detail?: string;
  /** For one of several answers. */
  "aria-selected"?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function Button({
  label,
  onPress,
  icon,
  chevron = false,
  kind = "primary",
  size = "md",
  busy = false,
  disabled = false,
  detail,
  accessibilityLabel,
  style,
  "aria-selected": selected,
}: ButtonProps) {
  const theme = useTheme();
  const lines = useLines();
  useRestAround("fields", busy && kind === "primary");
  const { ink, fill } = colours[kind];
  const colour = theme[ink];
  const glyph = size === "md" ? 18 : 16;
  return (
    <TapTarget
      accessibilityLabel={accessibilityLabel ?? (detail ? `${label}, ${detail}` : label)}
      aria-busy={busy}
      aria-selected={selected}
      disabled={disabled || busy}
      onPress={onPress}
      hitSlop={size === "sm" ? 4 : undefined}
      style={({ pressed }) => [
        styles.button,
        size === "sm" && styles.small,
        !!detail && styles.twoLines,
        { backgroundColor: fill && theme[fill], borderColor: kind === "secondary" ? theme.border : "transparent" },
        { opacity: disabled ? 0.45 : pressed ? 0.75 : 1 },
        style,
      ]}
    >
      {busy ? (
        <ActivityIndicator size={glyph} color={colour} />
      ) : (
        icon && <Icon name={icon} size={glyph} color={colour} />
      )}
      <View style={styles.words}>
        <Text
          // Without a box, long words may take a second line.
          numberOfLines={lines(fill ? 1 : 2)}
          style={[size === "md" ? font.body : font.callout, styles.label, { color: colour }]}
        >
          {label}
        </Text>
        {!!detail && (
          <Text numberOfLines={lines(1)} style={[font.caption, styles.detail, { color: colour }]}>
            {detail}
          </Text>
        )}
      </View>
      {chevron && <Icon name="chevron-down" size={14} color={colour} />}
    </TapTarget>
  );
}

const styles = StyleSheet.create({
  button: {
    ...parts.button,
    // Beside another button it gives way; in a column it keeps its height.
    flexShrink: 1,
    minHeight: 48,
    borderWidth: StyleSheet.hairlineWidth,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
  },
  small: { minHeight: 36, gap: 6, borderRadius: radius.md, paddingVertical: 8, paddingHorizontal: space.md },
  // Two lines stand in the height of one, so that nothing jumps when a drive time arrives.
  twoLines: { paddingVertical: 5 },
  words: { flexShrink: 1, alignItems: "center" },
  label: { fontWeight: "600", textAlign: "center" },
  detail: { fontWeight: "500", textAlign: "center" },
});
