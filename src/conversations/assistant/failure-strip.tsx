import { StyleSheet, Text, View } from "react-native";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";

/** Says above the composer what didn't work, with a way to try just that again. */
export function FailureStrip({ words, onRetry }: { words: string; onRetry: () => void }) {
  const theme = useTheme();
  return (
    <View accessibilityRole="alert" style={[styles.strip, { backgroundColor: theme.dangerSoft }]}>
      <Text style={[font.subhead, styles.words, { color: theme.danger }]}>{words}</Text>
      <TextAction label="Try again" onPress={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.md,
    paddingHorizontal: space.lg,
    paddingVertical: space.sm,
  },
  words: { flex: 1 },
});
