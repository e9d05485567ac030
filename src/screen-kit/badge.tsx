import { StyleSheet, Text, View } from "react-native";
import { font, radius, useTheme } from "./theme";
import { parts } from "./theme-tokens";

/** A count bubble; nothing for 0. */
export function Badge({ count, urgent = false }: { count?: number; urgent?: boolean }) {
  const theme = useTheme();
  if (!count) return null;
  return (
    <View style={[styles.bubble, { backgroundColor: urgent ? theme.warning : theme.primaryFill }]}>
      <Text style={[font.caption, styles.count, { color: urgent ? theme.card : theme.primaryText }]}>
        {count > 99 ? "99+" : count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { ...parts.badge, alignSelf: "center", alignItems: "center", borderRadius: radius.pill },
  count: { fontWeight: "700" },
});
