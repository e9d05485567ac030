import type { ReactNode } from "react";
import { StyleSheet, Text } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { useFieldsRest } from "./fields-rest";
import { Icon } from "./icon";
import { TapBox } from "./tap-box";
import { font, radius, useTheme } from "./theme";

interface ChipProps {
  label: string;
  /** What a screen reader says, where the words alone are too short. */
  accessibilityLabel?: string;
  /** Left out where it isn't a choice. */
  on?: boolean;
  icon?: IconName;
  /** In place of the icon. */
  left?: ReactNode;
  /** For one that opens a choice. */
  chevron?: boolean;
  /** Shares a line with several others, however little room there is. */
  narrow?: boolean;
  /** Shows long words to their end. */
  whole?: boolean;
  onPress: () => void;
  /** What stands behind the words. */
  children?: ReactNode;
}

/** A few words to tap among others: as a rule a choice that is on or off. */
export function Chip({ label, accessibilityLabel = label, on, icon, left, chevron, onPress, ...more }: ChipProps) {
  const { narrow, whole, children } = more;
  const theme = useTheme();
  const ink = on ? theme.primaryText : theme.text;
  return (
    <TapBox
      accessibilityLabel={accessibilityLabel}
      aria-selected={on}
      disabled={useFieldsRest()}
      onPress={onPress}
      style={[
        styles.chip,
        narrow && styles.narrow,
        { borderColor: theme.border },
        on && { backgroundColor: theme.primaryFill, borderColor: theme.primaryFill },
      ]}
    >
      {left}
      {icon && <Icon name={icon} size={16} color={ink} />}
      <Text
        numberOfLines={whole ? 0 : 1}
        maxFontSizeMultiplier={narrow ? 1.2 : undefined}
        style={[font.subhead, styles.words, !whole && styles.short, { color: ink }]}
      >
        {label}
      </Text>
      {children}
      {chevron && <Icon name="chevron-down" size={16} color={ink} />}
    </TapBox>
  );
}

const styles = StyleSheet.create({
  chip: {
    minWidth: 44,
    minHeight: 44,
    maxWidth: "100%",
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 6,
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.pill,
  },
  narrow: { flex: 1, minWidth: 0, paddingHorizontal: 0, borderRadius: radius.md },
  words: { flexShrink: 1, fontWeight: "600" },
  short: { maxWidth: 240 },
});
