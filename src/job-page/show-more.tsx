import { StyleSheet, Text } from "react-native";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTheme } from "@/screen-kit/theme";

/** How many rows a long list of the job page shows at first. */
export const FIRST_FEW = 10;

interface ShowMoreProps {
  /** How many rows are left. */
  count: number;
  /** What they are: "files", or "file" for one. */
  what: string;
  onPress: () => void;
}

/** Shows the rest of a list. */
export function ShowMore({ count, what, onPress }: ShowMoreProps) {
  const { primary } = useTheme();
  if (count <= 0) return null;
  const words = `Show ${count} more ${what}`;
  return (
    <TapArea accessibilityLabel={words} hitSlop={0} onPress={onPress} style={styles.button}>
      <Text style={[font.callout, styles.words, { color: primary }]}>{words}</Text>
    </TapArea>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: 48, justifyContent: "center", paddingHorizontal: space.lg },
  words: { textAlign: "center", fontWeight: "600" },
});
