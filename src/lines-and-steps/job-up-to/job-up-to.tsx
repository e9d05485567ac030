import { StyleSheet, Text, View } from "react-native";
import type { PartRef } from "@/records/entities";
import type { LineItem } from "@/records/lines";
import type { Phase } from "@/records/status-words";
import { Dot } from "@/screen-kit/dot";
import { FlowingText } from "@/screen-kit/flowing-text";
import { Icon } from "@/screen-kit/icon";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { ProgressBar } from "@/screen-kit/progress-bar";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { TapBox } from "@/screen-kit/tap-box";
import { font, space, useTheme, useTint } from "@/screen-kit/theme";
import { equalDigits, parts as sizes } from "@/screen-kit/theme-tokens";
import { useLines } from "@/screen-kit/use-lines";
import { counted } from "@/words/counted";
import { useStepsOfLines } from "../line-records/use-steps-of-lines";
import { countSteps, heldWords, linesByPhase, shownName } from "./up-to";

interface JobUpToProps {
  /** The job's live lines. */
  lines: LineItem[];
  /** The parts of each line, by the line's id. */
  parts?: Record<string, PartRef[]>;
  onOpenItems: () => void;
  /** Whether the user may add lines. */
  canAdd: boolean;
}

/** How much of the job is made, and which lines are where. */
export function JobUpTo({ lines, parts, onOpenItems, canAdd }: JobUpToProps) {
  const { data: steps } = useStepsOfLines(lines, parts);
  usePushesOn(!!steps);
  if (!lines.length)
    return (
      <Section>
        <Row
          left={<RowIcon icon="list-outline" />}
          title="Nothing on this job yet"
          subtitle={
            canAdd
              ? "Add what you're making: a sign, a banner, an install."
              : "When lines go on, where each is up to shows here."
          }
          onPress={onOpenItems}
        />
      </Section>
    );

  const held = heldWords(lines);
  return (
    <Section>
      <Rows>
        <Head {...countSteps(steps)} onPress={onOpenItems} />
        {linesByPhase(lines).map((group) => (
          <PhaseRow key={group.phase.key} {...group} onPress={onOpenItems} />
        ))}
        {held.length > 0 && <HeldRow held={held} onPress={onOpenItems} />}
      </Rows>
    </Section>
  );
}

interface Tappable {
  onPress: () => void;
}

function Head({ done, total, onPress }: Tappable & { done: number; total: number }) {
  const { muted, primary, success, text } = useTheme();
  const words = `${done} of ${total} steps done`;
  return (
    <TapBox
      accessibilityLabel={total ? `Where it's up to: ${words}. See the items` : "Where it's up to. See the items"}
      onPress={onPress}
      style={styles.box}
    >
      <View style={[styles.line, styles.heading]}>
        <Text style={[sizes.sectionHeading, styles.title, { color: text }]}>Where it's up to</Text>
        <View style={styles.line}>
          <Text style={[font.callout, styles.bold, { color: primary }]}>See the items</Text>
          <Icon name="chevron-forward" size={sizes.chevron.glyph} color={primary} />
        </View>
      </View>
      {total > 0 && (
        <View style={styles.line}>
          <View style={styles.grows}>
            <ProgressBar height={8} percent={Math.round((done / total) * 100)} color={success} />
          </View>
          <FlowingText style={[font.footnote, equalDigits, { color: muted }]}>{words}</FlowingText>
        </View>
      )}
    </TapBox>
  );
}

function PhaseRow({ phase, lines, onPress }: Tappable & { phase: Phase; lines: LineItem[] }) {
  const { muted, text } = useTheme();
  const tint = useTint();
  const limit = useLines();
  const names = lines.map(shownName);
  return (
    <TapBox accessibilityLabel={`${phase.label}: ${names.join(", ")}`} onPress={onPress} style={styles.box}>
      <View style={styles.line}>
        <Dot color={tint(phase.color).fg} size={dot} />
        <Text style={[font.callout, styles.grows, styles.bold, { color: text }]}>{phase.label}</Text>
        <Text style={[font.footnote, equalDigits, { color: muted }]}>{counted(lines.length, "line")}</Text>
      </View>
      <FlowingText numberOfLines={limit(2)} style={[font.subhead, styles.underDot, { color: muted }]}>
        {names.join(" · ")}
      </FlowingText>
    </TapBox>
  );
}

function HeldRow({ held, onPress }: Tappable & { held: string[] }) {
  const { text, warning, warningSoft } = useTheme();
  return (
    <TapBox
      accessibilityLabel={`Held up: ${held.join(", ")}`}
      onPress={onPress}
      style={[styles.box, styles.line, { backgroundColor: warningSoft }]}
    >
      <Icon name="pause-circle-outline" size={18} color={warning} />
      <FlowingText style={[font.subhead, styles.grows, { color: text }]}>{held.join(" · ")}</FlowingText>
    </TapBox>
  );
}

const dot = 10;

const styles = StyleSheet.create({
  box: { paddingHorizontal: space.lg, paddingVertical: space.md, gap: 4 },
  line: { flexDirection: "row", alignItems: "center", gap: space.sm },
  // What doesn't fit beside the title gets a line of its own.
  heading: { flexWrap: "wrap", rowGap: 0 },
  title: { flexGrow: 1 },
  grows: { flex: 1 },
  bold: { fontWeight: "600" },
  underDot: { marginLeft: dot + space.sm },
});
