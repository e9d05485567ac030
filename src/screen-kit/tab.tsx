import type { Ref } from "react";
import { Pressable, type PressableProps, StyleSheet, Text, View, type ViewProps } from "react-native";
import { OptionCount } from "@/screen-kit/choosing/options";
import { Icon } from "./icon";
import { font, useTheme } from "./theme";

interface TabFaceProps extends Pick<ViewProps, "onLayout"> {
  label: string;
  count?: number;
  selected?: boolean;
  /** For a tab that opens a choice. */
  chevron?: boolean;
}

interface TabProps extends TabFaceProps, Pick<PressableProps, "accessibilityLabel" | "onPress"> {
  ref?: Ref<View>;
}

/** One underlined tab. */
export function Tab({ accessibilityLabel, onPress, ref, ...face }: TabProps) {
  const role = face.chevron
    ? ({ accessibilityRole: "button" } as const)
    : ({ accessibilityRole: "tab", "aria-selected": face.selected } as const);
  return (
    <Pressable
      ref={ref}
      {...role}
      accessibilityLabel={accessibilityLabel}
      hitSlop={{ top: 6, bottom: 6, left: 10, right: 10 }}
      onPress={onPress}
    >
      <TabFace {...face} />
    </Pressable>
  );
}

/** How a tab looks, without being one: for measuring. */
export function TabFace({ label, count, selected = false, chevron = false, onLayout }: TabFaceProps) {
  const theme = useTheme();
  const look = selected ? styles.selected : styles.unselected;
  const colour = selected ? theme.text : theme.muted;
  return (
    <View
      onLayout={onLayout}
      style={[styles.face, chevron && styles.withChevron, { borderColor: selected ? theme.primary : "transparent" }]}
    >
      <Text style={[font.callout, look, { color: colour }]}>{label}</Text>
      <OptionCount count={count} />
      {chevron && <Icon name="chevron-down" size={16} color={colour} />}
    </View>
  );
}

const styles = StyleSheet.create({
  face: { flexDirection: "row", alignItems: "center", gap: 5, paddingVertical: 11, borderBottomWidth: 2.5 },
  withChevron: { gap: 4 },
  selected: { fontWeight: "700" },
  unselected: { fontWeight: "600" },
});
