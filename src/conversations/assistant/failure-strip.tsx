import { StyleSheet, Text } from "react-native";
import { Announced } from "@/screen-kit/announced";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";

/** Says above the composer what didn't work, with a way to try just that again. */
export function FailureStrip({ words, onRetry }: { words: string; onRetry: () => void }) {
  const theme = useTheme();
  return (
    <Announced style={[styles.strip, { backgroundColor: theme.dangerSoft }]}>
      <Text style={[font.subhead, styles.words, { color: theme.danger }]}>{words}</Text>
      <TextAction label="Try again" onPress={onRetry} />
    </Announced>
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
