import { StyleSheet, Text, View } from "react-native";
import type { BillingStep, BillingSummary } from "@/records/billing";
import { Divider } from "@/screen-kit/divider";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { joined } from "@/words/joined";

const SAID: Record<BillingStep["state"], string> = {
  done: "done",
  now: "up to here",
  todo: "not yet",
  skipped: "skipped",
};

/** How far a job is on the way from its quote to its last payment, and what comes next. */
export function BillingSteps({ progress }: { progress: NonNullable<BillingSummary["progress"]> }) {
  const theme = useTheme();
  const { steps = [], next } = progress;
  return (
    <View style={[styles.card, { backgroundColor: theme.card, borderColor: theme.border }]}>
      <View style={styles.steps}>
        {steps.map((step, index) => (
          <Step key={step.key} step={step} isLast={index === steps.length - 1} />
        ))}
      </View>
      <Divider inset={0} />
      <Text style={[font.subhead, { color: theme.text }]}>
        <Text style={{ color: theme.muted }}>Next: </Text>
        {next}
      </Text>
    </View>
  );
}

function Step({ step: { label, state, note }, isLast }: { step: BillingStep; isLast: boolean }) {
  const theme = useTheme();
  const isDone = state === "done";
  const isAhead = state === "todo" || state === "skipped";
  const colour = isDone ? theme.success : state === "now" ? theme.primary : theme.border;
  const said = joined([label, SAID[state] ?? SAID.todo, note], ", ");
  return (
    <View accessible accessibilityLabel={said} style={styles.step}>
      <View style={styles.way}>
        <View
          style={[
            styles.dot,
            { borderColor: colour, backgroundColor: isDone ? colour : undefined },
            state === "skipped" && styles.skipped,
          ]}
        />
        {!isLast && <View style={[styles.line, { backgroundColor: isDone ? theme.success : theme.border }]} />}
      </View>
      <Text numberOfLines={1} style={[font.footnote, styles.label, { color: isAhead ? theme.muted : theme.text }]}>
        {label}
      </Text>
      <Text numberOfLines={1} style={[font.caption, equalDigits, { color: theme.muted }]}>
        {state === "skipped" ? "skipped" : note || " "}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.md, padding: space.lg, borderWidth: StyleSheet.hairlineWidth, borderRadius: radius.lg },
  steps: { flexDirection: "row" },
  step: { flex: 1, gap: 2 },
  way: { flexDirection: "row", alignItems: "center", marginBottom: 4 },
  dot: { width: 14, height: 14, borderRadius: radius.pill, borderWidth: 2 },
  skipped: { borderStyle: "dashed" },
  line: { flex: 1, height: 2 },
  label: { fontWeight: "600", paddingRight: 4 },
});
