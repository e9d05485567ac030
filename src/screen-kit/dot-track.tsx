import { Fragment, type ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Icon } from "./icon";
import { font, radius, space, useTheme } from "./theme";
import { equalDigits } from "./theme-tokens";

/** Steps that are done are this green in both schemes. */
export const DONE = "#059669";

const MOST_DOTS = 6;
const WINDOW = 4;

/** Which steps of a way are drawn. Of a long one those around the next step. */
export function shownSteps(done: readonly boolean[]): { from: number; to: number } {
  if (done.length <= MOST_DOTS) return { from: 0, to: done.length };
  const from = Math.max(0, Math.min(done.indexOf(false) - 1, done.length - WINDOW));
  return { from, to: from + WINDOW };
}

interface DotTrackProps {
  steps: { key: string; isDone: boolean; dot: ReactNode }[];
  /** How long the line between two dots is. */
  apart: number;
}

/** A way through the workshop, a dot a step. Of a long way, the steps out of sight are counted at its ends. */
export function DotTrack({ steps, apart }: DotTrackProps) {
  const { border, muted } = useTheme();
  const { from, to } = shownSteps(steps.map(({ isDone }) => isDone));
  return (
    <View style={styles.dots}>
      {from > 0 && (
        <View style={styles.before}>
          <Icon name="checkmark" size={11} color="#FFFFFF" />
          <Text style={[font.caption, equalDigits, styles.beforeCount]}>{from}</Text>
        </View>
      )}
      {steps.slice(from, to).map(({ key, dot }, index) => {
        const before = steps[from + index - 1];
        const colour = before?.isDone ? DONE : border;
        return (
          <Fragment key={key}>
            {before && <View style={[styles.line, { width: apart, backgroundColor: colour }]} />}
            {dot}
          </Fragment>
        );
      })}
      {to < steps.length && (
        <Text style={[font.caption, equalDigits, styles.after, { color: muted }]}>{`+${steps.length - to}`}</Text>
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
    borderRadius: radius.pill,
    backgroundColor: DONE,
  },
  beforeCount: { color: "#FFFFFF", fontWeight: "600" },
  line: { height: 2 },
  after: { marginLeft: space.xs },
});
