/*
 * Reads the steps of a line and its parts in one go, and shows the progress with the next step, or
 * nothing when there are no steps.
 */
import { StyleSheet, View } from "react-native";
import { pieces } from "@/records/lines";
import { phaseOf } from "@/records/status-words";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { space } from "@/screen-kit/theme";
import { LineProgress } from "../line-progress/line-progress";
import { NextStep } from "../line-progress/next-step";
import type { LineView } from "../line-records/line-view";
import { useStepsOfItems } from "../line-records/use-steps-of-items";

interface LineUpToProps extends Pick<LineView, "line" | "parts"> {
  /** Shows the line's artwork. */
  onArtwork?: () => void;
}

/** How far a line is made, and its next step to tick. */
export function LineUpTo({ line, parts, onArtwork }: LineUpToProps) {
  const { data: stepsOf } = useStepsOfItems([line, ...parts].map(({ _id }) => _id));
  const steps = stepsOf?.[line._id] ?? [];
  const partSteps = parts.map(({ _id, name }) => ({ id: _id, name, steps: stepsOf?.[_id] ?? [] }));
  // `every` is true of an empty list, so a line counts as having no steps of its own when there
  // are none, when all are archived, and while they are still being read.
  const hasSteps = !steps.every(({ archived }) => archived) || partSteps.some((part) => part.steps.length);
  // Stands before the early return, since a hook has to run on each render.
  usePushesOn(hasSteps);
  if (!hasSteps) return null;

  const made = { steps, parts: partSteps, quantity: pieces(line) };
  return (
    <View style={styles.upTo}>
      <LineProgress {...made} phase={line.phase || line.stage ? phaseOf(line) : undefined} />
      <NextStep {...made} lineId={line._id} onArtwork={onArtwork} />
    </View>
  );
}

const styles = StyleSheet.create({
  upTo: { gap: space.md },
});
