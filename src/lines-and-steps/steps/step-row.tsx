import { StyleSheet, Text, View } from "react-native";
import { type RouteStep, stepTicked } from "@/records/steps";
import { Button } from "@/screen-kit/button";
import { FlowingText } from "@/screen-kit/flowing-text";
import { TapBox } from "@/screen-kit/tap-box";
import { font, space, useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { useAction, useActions } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { RailStop } from "./rail-stop";
import { hasTick, stepActions } from "./step-actions";
import { stepWords } from "./step-words";
import type { StepsContext } from "./steps-context";
import { tickStep } from "./tick-step";

interface StepRowProps {
  step: RouteStep;
  /** The one before it on the rail. */
  above?: RouteStep;
  isNow: boolean;
  isLast: boolean;
  /** The parts that it is only for. */
  forParts?: readonly string[];
  context: StepsContext;
}

/** One step of a line: how far it is, what it takes, and the button that ticks it. */
export function StepRow({ step, isNow, forParts, context, ...rail }: StepRowProps) {
  const { muted, text } = useTheme();
  const now = useNow();
  const change = useActions();
  const name = step.archived ? `${step.name} (no longer used)` : step.name;
  const words = stepWords(step, { isNow, forParts }, now);
  return (
    <View style={styles.row}>
      <TapBox
        accessibilityLabel={`${name}, ${words}`}
        onPress={() => stepActions(step, change.run, context)}
        style={styles.step}
      >
        <RailStop step={step} isNow={isNow} {...rail} />
        <View style={styles.words}>
          <Text style={[font.body, styles.name, { color: text }]}>{name}</Text>
          <FlowingText style={[font.subhead, { color: muted }]}>{words}</FlowingText>
        </View>
      </TapBox>
      {hasTick(step) && <TickButton step={step} isNow={isNow} busy={change.busy} />}
    </View>
  );
}

interface TickButtonProps {
  step: RouteStep;
  isNow: boolean;
  /** The step is being changed in another way. */
  busy: boolean;
}

function TickButton({ step, isNow, busy }: TickButtonProps) {
  const isDone = stepTicked(step);
  const tick = useAction(() => tickStep(step._id, !isDone));
  return (
    <Button
      label={isDone ? "Undo" : "Done"}
      accessibilityLabel={`Mark ${step.name} ${isDone ? "not done" : "done"}`}
      size="sm"
      kind={isNow ? "primary" : "secondary"}
      busy={tick.busy || busy}
      onPress={tick.run}
      style={styles.tick}
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", paddingRight: space.lg },
  step: { flex: 1, flexDirection: "row", gap: space.md, paddingHorizontal: space.lg },
  words: { flex: 1, justifyContent: "center", gap: 1, minHeight: parts.row.minHeight, paddingVertical: space.md },
  name: { fontWeight: "500" },
  // With room for its spinner, so that nothing moves while the step is saved.
  tick: { flexShrink: 0, minWidth: 88 },
});
