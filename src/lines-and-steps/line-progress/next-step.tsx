import { useEffect, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { openLine } from "@/app-frame/open-line";
import { useRole } from "@/app-frame/roles";
import { type RouteStep, shortStep, stepTicked } from "@/records/steps";
import { sayError } from "@/screen-kit/dialogs";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { TextAction } from "@/screen-kit/text-action";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { tickStep } from "../steps/tick-step";
import { fileLink } from "./next-step-words";
import { nextStepOf, type PartSteps } from "./tracks";

interface NextStepProps {
  lineId: string;
  /** The line's own. */
  steps: readonly RouteStep[];
  parts?: readonly PartSteps[];
  quantity: number;
  /** Shows the line's artwork; without it, the line opens there. */
  onArtwork?: () => void;
}

/** Ticks a line's next step with one tap, and takes it back. */
export function NextStep({ lineId, steps, parts, quantity, onArtwork }: NextStepProps) {
  const { approveProofs } = useRole();
  const { justDone, tick } = useJustDone(steps);
  if (justDone) return <JustDone step={justDone} onUndo={() => tick(justDone._id, false)} />;

  const next = nextStepOf(steps, parts);
  if (!next) return null;
  const link = fileLink(next, approveProofs);
  if (link) return <TextAction {...link} onPress={onArtwork ?? (() => openLine({ id: lineId, tab: "artwork" }))} />;
  return <DoneButton step={next} quantity={quantity} onPress={() => tick(next._id, true)} />;
}

/** How long a tick can be taken back from here once the server has answered, in milliseconds. */
const UNDO_TIME = 8_000;
/** The same after an answer that has to be read first. */
const UNDO_TIME_AFTER_FAILURE = 20_000;

/** The step that was ticked here just now, for as long as it is done. */
function useJustDone(steps: readonly RouteStep[]) {
  const [held, setHeld] = useState<{ stepId: string; time?: number }>();
  useEffect(() => {
    if (!held?.time) return;
    const timer = setTimeout(() => setHeld(undefined), held.time);
    return () => clearTimeout(timer);
  }, [held]);

  async function tick(stepId: string, done: boolean) {
    setHeld({ stepId });
    const time = await tickStep(stepId, done).then(
      () => UNDO_TIME,
      (error) => {
        sayError(error);
        return UNDO_TIME_AFTER_FAILURE;
      },
    );
    // After a lost answer it may turn out to be done all the same.
    setHeld({ stepId, time });
  }
  return { justDone: steps.find((step) => step._id === held?.stepId && stepTicked(step)), tick };
}

function JustDone({ step: { name }, onUndo }: { step: RouteStep; onUndo: () => void }) {
  const { success, text } = useTheme();
  const words = `${shortStep(name)} done`;
  return (
    <View aria-live="polite" style={styles.justDone}>
      <Icon name="checkmark-circle" size={20} color={success} />
      <Text numberOfLines={1} style={[font.callout, styles.justDoneWords, { color: text }]}>
        {words}
      </Text>
      <TextAction label="Undo" accessibilityLabel={`Undo ${words}`} onPress={onUndo} />
    </View>
  );
}

interface DoneButtonProps {
  step: RouteStep;
  quantity: number;
  onPress: () => void;
}

function DoneButton({ step, quantity, onPress }: DoneButtonProps) {
  const { primary } = useTheme();
  const words = `${shortStep(step.name)} done`;
  const isSeveral = quantity > 1;
  return (
    <TapArea
      accessibilityLabel={`Mark ${words}${isSeveral ? `, all ${quantity}` : ""}`}
      hitSlop={4}
      onPress={onPress}
      style={[styles.pill, { borderColor: primary }]}
    >
      <Icon name="checkmark" size={18} color={primary} />
      <Text style={[font.callout, styles.words, styles.bold, { color: primary }]}>
        {isSeveral ? `${words} (all ${quantity})` : words}
      </Text>
    </TapArea>
  );
}

const styles = StyleSheet.create({
  justDone: { minHeight: 40, flexDirection: "row", alignItems: "center", gap: space.sm },
  // Keeps "Undo" away from where the second of two quick taps lands.
  justDoneWords: { flex: 1 },
  words: { flexShrink: 1 },
  bold: { fontWeight: "600" },
  pill: {
    alignSelf: "flex-start",
    minHeight: 40,
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    paddingHorizontal: space.lg,
    paddingVertical: space.sm,
    borderWidth: 1.5,
    borderRadius: radius.pill,
  },
});
