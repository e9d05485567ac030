import { Fragment } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { ProgressTrackStep } from "@/records/job-progress";
import { Icon } from "@/screen-kit/icon";
import { font, radius, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { trackWindow } from "./progress-rules";

const GREEN = "#059669";
const BLUE = "#2563EB";
const WHITE = "#FFFFFF";

/** A job's way through the workshop as a few dots. The words beside them say it to those who can't see it. */
export function JobDots({ track }: { track: readonly ProgressTrackStep[] }) {
  const theme = useTheme();
  const { before, steps, after } = trackWindow(track);
  const small = [font.caption, equalDigits];
  return (
    <View style={styles.dots}>
      {before > 0 && (
        <View style={styles.before}>
          <Icon name="checkmark" size={10} color={WHITE} />
          <Text maxFontSizeMultiplier={1.2} style={[small, styles.bold, { color: WHITE }]}>
            {before}
          </Text>
        </View>
      )}
      {steps.map(({ key, state }, index) => {
        const isAfterDone = index === 0 || steps[index - 1]?.state === "done";
        const hasLine = index > 0 || before > 0;
        return (
          <Fragment key={key}>
            {hasLine && <View style={[styles.line, { backgroundColor: isAfterDone ? GREEN : theme.border }]} />}
            <View
              style={[
                styles.dot,
                { backgroundColor: theme.card, borderColor: theme.faint },
                state === "now" && { borderWidth: 2, borderColor: BLUE },
                state === "done" && { backgroundColor: GREEN, borderColor: GREEN },
              ]}
            >
              {state === "done" && <Icon name="checkmark" size={9} color={WHITE} />}
            </View>
          </Fragment>
        );
      })}
      {after > 0 && (
        <Text maxFontSizeMultiplier={1.2} style={[small, styles.after, { color: theme.muted }]}>
          +{after}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  dots: { flexDirection: "row", alignItems: "center" },
  before: {
    flexDirection: "row",
    alignItems: "center",
    gap: 1,
    paddingHorizontal: 5,
    backgroundColor: GREEN,
    borderRadius: radius.pill,
  },
  bold: { fontWeight: "700" },
  line: { width: 8, height: 2 },
  dot: {
    width: 12,
    height: 12,
    borderWidth: 1.5,
    borderRadius: radius.pill,
    alignItems: "center",
    justifyContent: "center",
  },
  after: { marginLeft: 4 },
});
