import { StyleSheet, Text } from "react-native";
import { font, useTheme } from "@/screen-kit/theme";

/** Heads a list within an opened piece. */
export function SmallHeading({ title }: { title: string }) {
  const { muted } = useTheme();
  return (
    <Text accessibilityRole="header" style={[font.caption, styles.heading, { color: muted }]}>
      {title}
    </Text>
  );
}

const styles = StyleSheet.create({
  heading: { fontWeight: "700", letterSpacing: 0.6, textTransform: "uppercase" },
});
