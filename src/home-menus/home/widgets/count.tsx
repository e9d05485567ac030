import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Dot } from "@/screen-kit/dot";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";

interface CountProps {
  label: string;
  count?: number;
  /** A line under the figure. */
  under?: string;
  /** Stands in place of it, in red. */
  late?: string;
  /** A colour before the label. */
  dot?: string;
  onPress?: () => void;
  /** "big" for the one that matters most, "tile" for one of several side by side. */
  look?: "big" | "tile";
}

/** One figure, with what it counts. */
export function Count({ label, count = 0, under, late, dot, onPress, look }: CountProps) {
  const { text, muted } = useTheme();
  const said = [label, count, under, late].filter((part) => part !== undefined && part !== "").join(", ");
  const words = (
    <>
      <View style={[styles.label, look === "tile" && styles.twoLines]}>
        {!!dot && <Dot color={dot} size={8} style={styles.dot} />}
        <Text
          numberOfLines={2}
          maxFontSizeMultiplier={look === "tile" ? 1 : MOST_TEXT}
          style={[font.caption, styles.words, { color: muted }]}
        >
          {label}
        </Text>
      </View>
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        maxFontSizeMultiplier={MOST_TEXT}
        style={[equalDigits, look === "big" ? styles.big : styles.figure, { color: text }]}
      >
        {count}
      </Text>
      {late ? <Under tone="danger" words={late} /> : !!under && <Under words={under} />}
    </>
  );
  if (!onPress)
    return (
      <View accessible accessibilityLabel={said} style={look === "tile" ? styles.tile : undefined}>
        {words}
      </View>
    );
  return (
    <TapArea accessibilityLabel={said} hitSlop={4} onPress={onPress} style={look === "tile" ? styles.tile : undefined}>
      {words}
    </TapArea>
  );
}

/** The line under a figure; with a tone it stands out. */
export function Under({ tone, words }: { tone?: "danger" | "warning"; words: string }) {
  const theme = useTheme();
  return (
    <Text
      numberOfLines={2}
      maxFontSizeMultiplier={MOST_TEXT}
      style={[font.caption, { color: theme[tone ?? "muted"] }, tone && styles.strong]}
    >
      {words}
    </Text>
  );
}

/** Figures side by side, or one under the other. */
export const Counts = ({ across = false, children }: { across?: boolean; children: ReactNode }) => (
  <View style={[styles.counts, across && styles.middle]}>
    {across ? <View style={styles.across}>{children}</View> : children}
  </View>
);

/** The frame of a widget doesn't grow with the text. */
const MOST_TEXT = 1.15;

const styles = StyleSheet.create({
  counts: {
    flex: 1,
    justifyContent: "space-between",
    paddingHorizontal: space.md + 2,
    paddingTop: 2,
    paddingBottom: space.lg,
  },
  middle: { justifyContent: "center" },
  across: { flexDirection: "row", gap: 6 },
  tile: { flex: 1 },
  label: { flexDirection: "row", gap: 5 },
  // The figures stand in one line, however long their labels are. A long word may end in the gap between two of them.
  twoLines: { minHeight: 2 * font.caption.lineHeight, marginRight: -5 },
  words: { flexShrink: 1, fontWeight: "500" },
  dot: { marginTop: 4 },
  figure: { fontSize: 26, lineHeight: 32, fontWeight: "700" },
  big: { fontSize: 38, lineHeight: 44, fontWeight: "700", letterSpacing: -0.5 },
  strong: { fontWeight: "700" },
});
