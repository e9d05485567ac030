/*
 * Draws how far a line is as a bar, a count and a few words. The steps and parts first become
 * tracks, which give both the flat list that is counted and the steps up next that are worded. The
 * phase can overrule both: it may replace the words, lift the bar to a sliver and turn bar and
 * words to the warning colour.
 */
import { StyleSheet, Text, View } from "react-native";
import type { Phase } from "@/records/status-words";
import { type RouteStep, stepTicked } from "@/records/steps";
import { FlowingText } from "@/screen-kit/flowing-text";
import { ProgressBar } from "@/screen-kit/progress-bar";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { useLines } from "@/screen-kit/use-lines";
import { allSteps, barFill, isWarning, nowOf, type PartSteps, progressWords, tracksOf } from "./tracks";

export interface LineProgressProps {
  /** The line's own. */
  steps: readonly RouteStep[];
  parts: readonly PartSteps[];
  quantity: number;
  /** Missing for those who don't see it. */
  phase?: Phase;
}

/** How far a line is, in one bar and a few words. */
export function LineProgress({ steps, parts, quantity, phase }: LineProgressProps) {
  const { muted, success, text, warning } = useTheme();
  const limit = useLines();
  const tracks = tracksOf(steps, parts);
  const all = allSteps(tracks);
  // Steps of the parts count beside the line's own, so 2 ticked of 5 fill 40 percent. With no
  // steps at all the bar stays empty.
  const done = all.filter(stepTicked).length;
  const words = progressWords(phase, nowOf(tracks), quantity);
  const waits = isWarning(phase);
  // To a screen reader this is one element, which says the words first and then the count.
  return (
    <View accessible accessibilityLabel={`${words}. ${done} of ${all.length} steps done.`} style={styles.progress}>
      <View style={styles.line}>
        <View style={styles.bar}>
          <ProgressBar percent={barFill(done, all.length, phase)} color={waits ? warning : success} />
        </View>
        <Text style={[font.footnote, equalDigits, { color: muted }]}>{`${done} of ${all.length}`}</Text>
      </View>
      <FlowingText numberOfLines={limit(1)} style={[font.subhead, { color: waits ? warning : text }]}>
        {words}
      </FlowingText>
    </View>
  );
}

const styles = StyleSheet.create({
  progress: { gap: 2 },
  line: { flexDirection: "row", alignItems: "center", gap: space.md },
  bar: { flex: 1 },
});
