import { useEffect, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useRole } from "@/app-frame/roles";
import { isStepDone, type RouteStep, shortStep } from "@/records/steps";
import { sayError } from "@/screen-kit/dialogs";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { TextAction } from "@/screen-kit/text-action";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { openLine } from "../line-page/open-line";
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
  const { justDone, finish } = useJustDone(steps);
  if (justDone) return <JustDone step={justDone} />;

  const next = nextStepOf(steps, parts);
  if (!next) return null;
  const link = fileLink(next, approveProofs);
  if (link) return <TextAction {...link} onPress={onArtwork ?? (() => openLine({ id: lineId, tab: "artwork" }))} />;
  return <DoneButton step={next} quantity={quantity} onPress={() => finish(next._id)} />;
}

/** How long a tick can be taken back from here once the server has answered. */
const UNDO_TIME = 6_000;

/** The step that was ticked here just now, for as long as it is done. */
function useJustDone(steps: readonly RouteStep[]) {
  const [held, setHeld] = useState<{ stepId: string; answered: boolean }>();
  useEffect(() => {
    if (!held?.answered) return;
    const timer = setTimeout(() => setHeld(undefined), UNDO_TIME);
    return () => clearTimeout(timer);
  }, [held]);

  async function finish(stepId: string) {
    setHeld({ stepId, answered: false });
    await tickStep(stepId, true).catch(sayError);
    // After a lost answer it may turn out to be done all the same.
    setHeld({ stepId, answered: true });
  }
  return { justDone: steps.find((step) => step._id === held?.stepId && isStepDone(step)), finish };
}

function JustDone({ step: { _id, name } }: { step: RouteStep }) {
  const { success, text } = useTheme();
  const words = `${shortStep(name)} done`;
  return (
    <View aria-live="polite" style={styles.justDone}>
      <Icon name="checkmark-circle" size={20} color={success} />
      <Text numberOfLines={1} style={[font.callout, styles.justDoneWords, { color: text }]}>
        {words}
      </Text>
      <TextAction
        label="Undo"
        accessibilityLabel={`Undo ${words}`}
        onPress={() => tickStep(_id, false).catch(sayError)}
      />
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
