import { useEffect, useState } from "react";
import { ActivityIndicator, StyleSheet, Text } from "react-native";
import { openLine } from "@/app-frame/opening/open-line";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { type RouteStep, shortStep, stepTicked } from "@/records/steps";
import { Announced } from "@/screen-kit/announced";
import { Icon } from "@/screen-kit/icon";
import { useRowsLeave } from "@/screen-kit/page/page-top";
import { TapArea } from "@/screen-kit/tap-area";
import { TextAction } from "@/screen-kit/text-action";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useLines } from "@/screen-kit/use-lines";
import { inDigits } from "@/words/counted";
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
  const { ticking, justDone, tick, busy } = useTick(lineId);
  // The steps may show the tick before all else on screen does, and the button of another one isn't under way.
  const next = ticking ?? nextStepOf(steps, parts);
  useRowsLeave(Number(!!(justDone ?? next)));
  if (justDone) return <JustDone step={justDone} busy={busy} onUndo={() => tick(justDone, false)} />;
  if (!next) return null;
  const link = fileLink(next);
  if (link) return <TextAction {...link} onPress={onArtwork ?? (() => openLine({ id: lineId, tab: "artwork" }))} />;
  return <DoneButton step={next} quantity={quantity} busy={busy} onPress={() => tick(next, true)} />;
}

/** How long a tick can be taken back from here once the server has it, in milliseconds. */
const UNDO_TIME = 6_000;

/** Ticks steps of a line and takes ticks back, and tells which is being ticked and which was just now. */
function useTick(lineId: string) {
  const [latest, setLatest] = useState<RouteStep>();
  const [justDone, setJustDone] = useState<RouteStep>();
  useEffect(() => {
    if (!justDone) return;
    const timer = setTimeout(() => setJustDone(undefined), UNDO_TIME);
    return () => clearTimeout(timer);
  }, [justDone]);

  const { run: tick, busy } = useAction(async (step: RouteStep, done: boolean) => {
    const stepId = step._id;
    setLatest(step);
    await save("processes:setStepDone", { stepId, done }).catch(
      didItLand("processes:forItems", { itemIds: [lineId] }, (steps) => {
        const now = steps[lineId]?.find(({ _id }) => _id === stepId);
        return now && stepTicked(now) === done;
      }),
    );
    setJustDone(done ? step : undefined);
  });
  return { ticking: busy ? latest : undefined, justDone, tick, busy };
}

interface JustDoneProps {
  step: RouteStep;
  busy: boolean;
  onUndo: () => void;
}

function JustDone({ step: { name }, busy, onUndo }: JustDoneProps) {
  const { success, text } = useTheme();
  const limit = useLines();
  const words = `${shortStep(name)} done`;
  return (
    <Announced style={styles.justDone}>
      <Icon name="checkmark-circle" size={20} color={success} />
      <Text numberOfLines={limit(1)} style={[font.callout, styles.justDoneWords, { color: text }]}>
        {words}
      </Text>
      <TextAction label="Undo" accessibilityLabel={`Undo ${words}`} busy={busy} onPress={onUndo} />
    </Announced>
  );
}

interface DoneButtonProps {
  step: RouteStep;
  quantity: number;
  busy: boolean;
  onPress: () => void;
}

function DoneButton({ step, quantity, busy, onPress }: DoneButtonProps) {
  const { primary } = useTheme();
  const words = `${shortStep(step.name)} done`;
  const isSeveral = quantity > 1;
  return (
    <TapArea
      accessibilityLabel={`Mark ${words}${isSeveral ? `, all ${inDigits(quantity)}` : ""}`}
      aria-busy={busy}
      disabled={busy}
      hitSlop={4}
      onPress={onPress}
      style={[styles.pill, { borderColor: primary }]}
    >
      {busy ? <ActivityIndicator size={18} color={primary} /> : <Icon name="checkmark" size={18} color={primary} />}
      <Text style={[font.callout, styles.words, styles.bold, { color: primary }]}>
        {isSeveral ? `${words} (all ${inDigits(quantity)})` : words}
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
