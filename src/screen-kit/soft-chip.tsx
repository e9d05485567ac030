import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, Text, type ViewStyle } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { Icon } from "./icon";
import { TapArea } from "./tap-area";
import { font, radius, space, useTheme } from "./theme";

interface SoftChipProps {
  icon: IconName;
  /** Left out where the icon says it all. */
  label?: string;
  /** What a screen reader says, where the words alone are too short. */
  accessibilityLabel?: string;
  /** Blue instead of grey. */
  primary?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  /** What stands behind the words. */
  children?: ReactNode;
}

/** A small filled chip within a card or a line, for what is done or changed with a tap. */
export function SoftChip({
  icon,
  label,
  accessibilityLabel = label,
  primary,
  onPress,
  style,
  children,
}: SoftChipProps) {
  const theme = useTheme();
  const ink = primary ? theme.primary : theme.text;
  return (
    <TapArea
      accessibilityLabel={accessibilityLabel}
      hitSlop={4}
      onPress={onPress}
      style={[styles.chip, { backgroundColor: primary ? theme.primarySoft : theme.input }, style]}
    >
      <Icon name={icon} size={15} color={ink} />
      {!!label && (
        <Text numberOfLines={1} style={[font.footnote, styles.label, { color: ink }]}>
          {label}
        </Text>
      )}
      {children}
    </TapArea>
  );
}

const styles = StyleSheet.create({
  chip: {
    minHeight: 36,
    maxWidth: "100%",
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    paddingHorizontal: space.md,
    borderRadius: radius.pill,
  },
  label: { flexShrink: 1, fontWeight: "600" },
});
