/*
 * Draws a tile with a label, a value and a note, plus a chip between value and note when there is
 * a change to tell. The tile keeps no state: its caller says whether it is charted and what a
 * press does. The chip takes its colour and its arrow from two separate fields of the same change
 * mark.
 */
import { StyleSheet, Text, View } from "react-native";
import { Icon } from "@/screen-kit/icon";
import { TapBox } from "@/screen-kit/tap-box";
import { font, radius, space, toneColours, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { useLines } from "@/screen-kit/use-lines";
import { joined } from "@/words/joined";
import type { ChangeMark } from "./changes";

interface FigureProps {
  label: string;
  value: string;
  note: string;
  change?: ChangeMark;
  /** The chart shows it. */
  charted?: boolean;
  /**
   * Without it the tile has no hint for screen readers. A charted tile has none either, since its
   * figure is on the chart already.
   */
  onPress?: () => void;
}

/** One of the tiles at the top. */
export function Figure({ label, value, note, change, charted = false, onPress }: FigureProps) {
  const theme = useTheme();
  const lines = useLines();
  return (
    <TapBox
      accessibilityLabel={joined([label, value, change?.words, note], ", ")}
      accessibilityHint={onPress && !charted ? "Shows it on the chart" : undefined}
      onPress={onPress}
      style={[styles.tile, charted ? [styles.charted, { borderColor: theme.primary }] : { borderColor: theme.border }]}
    >
      <Text
        numberOfLines={lines(2)}
        style={[font.footnote, styles.label, { color: charted ? theme.primary : theme.muted }]}
      >
        {label}
      </Text>
      <Text numberOfLines={1} adjustsFontSizeToFit style={[font.title, equalDigits, { color: theme.text }]}>
        {value}
      </Text>
      {change && <ChangeChip change={change} />}
      <Text numberOfLines={lines(2)} style={[font.caption, { color: theme.muted }]}>
        {note}
      </Text>
    </TapBox>
  );
}

/**
 * Goes by whether the change is good, not by its direction: a rise with better false has an up
 * arrow in the danger colour. Null is tested first, or it would end up as danger.
 */
const toneOf = ({ better }: ChangeMark) => (better === null ? "neutral" : better ? "success" : "danger");
const arrowOf = ({ up }: ChangeMark) => (up === null ? "remove" : up ? "arrow-up" : "arrow-down");

function ChangeChip({ change }: { change: ChangeMark }) {
  const { fg, bg } = toneColours(useTheme(), toneOf(change));
  return (
    <View style={[styles.change, { backgroundColor: bg }]}>
      <Icon name={arrowOf(change)} size={12} color={fg} />
      <Text style={[font.caption, styles.label, { color: fg }]}>{change.words}</Text>
    </View>
  );
}

/**
 * Padding and border add up to the same in both looks, md + 1 + 1 and md + 2, so the text stays
 * put when a tile becomes the charted one.
 */
const styles = StyleSheet.create({
  // Both in a row are as high as the higher one.
  tile: { flexGrow: 1, gap: space.xs, padding: space.md + 1, borderWidth: 1, borderRadius: radius.lg },
  charted: { padding: space.md, borderWidth: 2 },
  label: { fontWeight: "600" },
  change: {
    alignSelf: "flex-start",
    flexDirection: "row",
    alignItems: "center",
    gap: 3,
    paddingHorizontal: 7,
    paddingVertical: 2,
    borderRadius: radius.pill,
  },
});
