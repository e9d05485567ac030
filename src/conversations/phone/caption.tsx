import { StyleSheet, Text } from "react-native";
import { font, space, useTheme } from "@/screen-kit/theme";

/** A small heading, as on the phone's own call screens. */
export function Caption({ words }: { words: string }) {
  const theme = useTheme();
  return (
    <Text accessibilityRole="header" style={[font.caption, styles.caption, { color: theme.muted }]}>
      {words}
    </Text>
  );
}

const styles = StyleSheet.create({
  caption: { paddingTop: space.xs, fontWeight: "600", letterSpacing: 0.6, textTransform: "uppercase" },
});
