/*
 * Lays out a line's steps as rows of dots, each of which opens a menu. The steps are split into
 * those before the parts, those of each part and those after, and the list of steps up next goes
 * down to every dot. The key chosen in the menu then leads to a tick, a count or the line's own
 * screen. The steps are props and aren't kept here, so a change shows once the caller passes new
 * ones.
 */
import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import { openLine } from "@/app-frame/opening/open-line";
import type { PhaseKey } from "@/records/status-words";
import { type RouteStep, shortStep, stepTicked } from "@/records/steps";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { sayError } from "@/screen-kit/dialogs";
import { DotTrack } from "@/screen-kit/dot-track";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { useLines } from "@/screen-kit/use-lines";
import { tickApproved, tickStep } from "../steps/tick-step";
import { dotLook } from "./dot-looks";
import { editCount } from "./edit-count";
import type { LineProgressProps } from "./line-progress";
import { stepMenu } from "./step-menu";
import { nowOf, progressWords, tracksOf } from "./tracks";

interface LineTrackProps extends LineProgressProps {
  lineId: string;
}

/** The phases whose words stand out. */
const COLOURS: Partial<Record<PhaseKey, string>> = {
  changes: "#DC2626",
  with_customer: "#B45309",
  installed: "#047857",
  delivered: "#047857",
  done: "#047857",
};

/** Every step of a line as a dot to tap: those of the whole line, then each part's, then what follows them. */
export function LineTrack({ lineId, steps, parts, quantity, phase }: LineTrackProps) {
  const theme = useTheme();
  const limit = useLines();
  // Without a part that has live steps, all of the line's own land in the trailing track, which
  // then stands alone, with no name and no arrow.
  const tracks = tracksOf(steps, parts);
  const now = nowOf(tracks);
  // A cancelled line keeps its dots, dimmed and with the words struck through, and they can still
  // be tapped.
  const isCancelled = phase?.key === "cancelled";
  const dots = (track: RouteStep[]) => <Dots lineId={lineId} track={track} now={now} quantity={quantity} />;
  return (
    <View style={[styles.tracks, isCancelled && styles.cancelled]}>
      {tracks.leading.length > 0 && <Track name="Whole line">{dots(tracks.leading)}</Track>}
      {tracks.parts.map((part) => (
        <Track key={part.id} name={part.name} follows={tracks.leading.length > 0}>
          {dots(part.steps)}
        </Track>
      ))}
      {tracks.trailing.length > 0 && <Track follows={tracks.parts.length > 0}>{dots(tracks.trailing)}</Track>}
      <Text
        numberOfLines={limit(2)}
        style={[
          font.subhead,
          styles.words,
          { color: (phase && COLOURS[phase.key]) ?? theme.text },
          isCancelled && [styles.struck, { color: theme.muted }],
        ]}
      >
        {progressWords(phase, now, quantity)}
      </Text>
    </View>
  );
}

interface TrackProps {
  name?: string;
  /** It goes on from the tracks above. */
  follows?: boolean;
  children: ReactNode;
}

function Track({ name, follows = false, children }: TrackProps) {
  const { muted } = useTheme();
  const limit = useLines();
  return (
    <View style={styles.track}>
      {follows && <Icon name="return-down-forward" size={14} color={muted} />}
      {children}
      {!!name && (
        <Text numberOfLines={limit(1)} style={[font.footnote, styles.name, { color: muted }]}>
          {name}
        </Text>
      )}
    </View>
  );
}

interface DotsProps {
  lineId: string;
  track: RouteStep[];
  /**
   * Must hold the same step objects as the track, since they are matched by identity: with copies,
   * no dot would show as next.
   */
  now: RouteStep[];
  quantity: number;
}

function Dots({ track, now, ...line }: DotsProps) {
  const steps = track.map((step) => ({
    key: step._id,
    isDone: stepTicked(step),
    dot: <Dot step={step} isNext={now.includes(step)} {...line} />,
  }));
  return <DotTrack steps={steps} apart={12} />;
}

interface DotProps {
  lineId: string;
  step: RouteStep;
  isNext: boolean;
  quantity: number;
}

function Dot({ lineId, step, isNext, quantity }: DotProps) {
  const { card, faint } = useTheme();
  const choose = useChooser();
  const name = shortStep(step.name);
  // A look without a fill or ring takes the theme's. So a step that is simply next is hollow with
  // a blue ring, and one still to come is hollow with a faint ring.
  const { said, fill = card, ring = faint, mark } = dotLook(step, isNext);

  // Goes by the option keys of stepMenu: an option added there does nothing until it has an entry
  // here.
  const carryOut: Record<string, () => unknown> = {
    tick: () => {
      // Ticking an open print file goes through tickApproved, which needs the line too. Taking
      // that tick back goes through tickStep, as for any other step.
      const isApproval = step.type === "print_file" && !stepTicked(step);
      (isApproval ? tickApproved(lineId, step) : tickStep(step._id, !stepTicked(step))).catch(sayError);
    },
    count: () => editCount(lineId, step, quantity),
    open: () => openLine({ id: lineId }),
  };
  // A key without an entry, as when nothing was chosen, runs nothing.
  const pick = async () => carryOut[(await choose(stepMenu(step, { isNext, quantity }))) ?? ""]?.();

  // An open step with a mark gets the thicker border, 2 against 1.5; done steps and those still to
  // come keep the thin one.
  return (
    <TapArea
      accessibilityLabel={`${name}: ${said}. Tap to update.`}
      onPress={pick}
      style={[
        styles.dot,
        { backgroundColor: fill, borderColor: ring, borderWidth: mark && !stepTicked(step) ? 2 : 1.5 },
      ]}
    >
      {mark && <Icon name={mark.icon} size={mark.icon === "ellipse" ? 6 : 11} color={mark.color} />}
    </TapArea>
  );
}

const styles = StyleSheet.create({
  tracks: { gap: space.xs },
  cancelled: { opacity: 0.5 },
  track: { flexDirection: "row", alignItems: "center", gap: space.sm },
  name: { flexShrink: 1 },
  words: { fontWeight: "700" },
  struck: { textDecorationLine: "line-through" },
  dot: { width: 16, height: 16, borderRadius: radius.pill, alignItems: "center", justifyContent: "center" },
});
