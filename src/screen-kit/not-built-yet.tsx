import { StyleSheet, Text, View } from "react-native";
import { Icon } from "./icon";
import { font, space, useTheme } from "./theme";

/** Stands in for a screen that isn't built yet. */
export function NotBuiltYet() {
  const theme = useTheme();
  return (
    <View style={[styles.screen, { backgroundColor: theme.bg }]}>
      <Icon name="construct-outline" size={32} color={theme.faint} />
      <Text style={[font.callout, { color: theme.muted }]}>This screen isn't built yet.</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: "center", justifyContent: "center", gap: space.md },
});
