/*
 * Draws a rounded button with an icon and a label, either filled with a given colour or in the
 * theme's input colour. The caller's style comes last in the list, so it can override the pill's
 * own values, as the call details do by raising minHeight from 44 to 50.
 */
import { Pressable, type StyleProp, StyleSheet, Text, type ViewStyle } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { Icon } from "@/screen-kit/icon";
import { font, radius, space, useTheme } from "@/screen-kit/theme";

interface CallPillProps {
  icon: IconName;
  label: string;
  onPress: () => void;
  /** Of the pill; its words are white then. */
  colour?: string;
  style?: StyleProp<ViewStyle>;
}

/** A rounded button of the phone's screens. */
export function CallPill({ icon, label, onPress, colour, style }: CallPillProps) {
  const theme = useTheme();
  // Icon and label share one ink, so they change together when a colour is given.
  const ink = colour ? "#FFFFFF" : theme.text;
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [
        styles.pill,
        { backgroundColor: colour ?? theme.input, opacity: pressed ? 0.7 : 1 },
        style,
      ]}
    >
      <Icon name={icon} size={17} color={ink} />
      <Text style={[font.callout, styles.label, { color: ink }]}>{label}</Text>
    </Pressable>
  );
}

/**
 * The label may shrink, so a long one wraps inside the pill instead of running past its edge.
 */
const styles = StyleSheet.create({
  pill: {
    minHeight: 44,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 6,
    paddingHorizontal: space.lg,
    paddingVertical: space.sm,
    borderRadius: radius.pill,
  },
  label: { flexShrink: 1, fontWeight: "600" },
});
