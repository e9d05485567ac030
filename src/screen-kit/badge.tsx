import { StyleSheet, Text, View } from "react-native";
import { useTextSize } from "@/platform/use-text-size";
import { font, radius, useTheme } from "./theme";
import { parts } from "./theme-tokens";

/** A count bubble; nothing for 0. */
export function Badge({ count, urgent = false }: { count?: number; urgent?: boolean }) {
  const theme = useTheme();
  // Else a single digit in larger text would stand in an upright oval.
  const minWidth = parts.badge.minWidth * useTextSize();
  if (!count) return null;
  return (
    <View style={[styles.bubble, { minWidth, backgroundColor: urgent ? theme.warning : theme.primaryFill }]}>
      <Text style={[font.caption, styles.count, { color: urgent ? theme.card : theme.primaryText }]}>
        {count > 99 ? "99+" : count}
      </Text>
    </View>
  );
}

/** For `tabBarBadgeStyle`: the count stands at the icon's upper corner and grows away from it. */
export function useTabBadge() {
  const { primaryFill: backgroundColor, primaryText: color } = useTheme();
  return { ...styles.onTab, backgroundColor, color };
}

const styles = StyleSheet.create({
  bubble: { ...parts.badge, alignSelf: "center", alignItems: "center", borderRadius: radius.pill },
  onTab: { start: 17, end: "auto", top: -5, minWidth: 16, height: 16, lineHeight: 15, fontSize: 11 },
  count: { fontWeight: "700" },
});
