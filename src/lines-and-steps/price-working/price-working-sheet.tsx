/*
 * Shows in a bottom sheet how a price came about. The sheet picks one of three states: loading, a
 * working, or a note in place of one. A working is laid out from the answer down to its grounds:
 * the price, a warning, the facts, the past lines and the steps that were looked at. It reads no
 * data itself, so the caller supplies everything and controls whether the sheet is open. The only
 * state kept here is whether the past lines are folded.
 */
import { useState } from "react";
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { openJob } from "@/app-frame/opening/open-job";
import type { PriceWorking } from "@/records/price-working";
import { BottomSheet } from "@/screen-kit/bottom-sheet";
import { Callout } from "@/screen-kit/callout";
import { Pill } from "@/screen-kit/pill";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { font, space, toneColours, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { TickMark } from "@/screen-kit/tick-mark";
import { inDigits } from "@/words/counted";
import { PastLineRow } from "./past-line-row";
import { pastLinesShown, price, SOURCE_LOOKS } from "./working-words";

interface PriceWorkingSheetProps {
  working?: PriceWorking;
  /** The line's price, where it isn't the working's own. */
  total?: number;
  /** A warning about the price. */
  changed?: string;
  /** Stands in place of a working. */
  note?: string;
  /**
   * Comes before the other states: while it is true, neither a working nor a note is shown, even
   * if one is given.
   */
  loading?: boolean;
  visible: boolean;
  onClose: () => void;
}

/** How a price was worked out: where it comes from, what it rests on, and everything that was looked at. */
export function PriceWorkingSheet({
  working,
  loading = false,
  note,
  visible,
  onClose,
  ...line
}: PriceWorkingSheetProps) {
  const theme = useTheme();
  // Added to the padding at the end of the scrolled content, so that the last row can be scrolled
  // clear of the screen's bottom edge.
  const { bottom } = useSafeAreaInsets();
  return (
    <BottomSheet visible={visible} onClose={onClose} style={[styles.sheet, { backgroundColor: theme.bg }]}>
      <ScrollView contentContainerStyle={[styles.body, { paddingBottom: bottom + space.xl }]}>
        {loading ? (
          <View style={styles.line}>
            <ActivityIndicator color={theme.primary} />
            <Text style={[font.body, { color: theme.muted }]}>Working it out…</Text>
          </View>
        ) : working ? (
          <Working working={working} {...line} onClose={onClose} />
        ) : (
          <Text style={[font.body, { color: theme.text }]}>{note || "Zovri has no working for this price."}</Text>
        )}
      </ScrollView>
    </BottomSheet>
  );
}

/**
 * The working is required here, because this part is rendered only once there is one.
 */
type WorkingProps = Pick<PriceWorkingSheetProps, "total" | "changed" | "onClose"> & { working: PriceWorking };

/**
 * The warning stands straight under the price that it is about. Parts with nothing to say, such as
 * an empty list of facts, leave no gap behind.
 */
function Working({ working, total, changed, onClose }: WorkingProps) {
  return (
    <>
      <Price working={working} total={total} />
      {!!changed && (
        <Callout tone="warning" icon="warning-outline">
          {changed}
        </Callout>
      )}
      {working.facts.length > 0 && (
        <View style={styles.facts}>
          {working.facts.map((fact) => (
            <Pill key={fact} label={fact} />
          ))}
        </View>
      )}
      <PastLines working={working} onClose={onClose} />
      <LookedAt steps={working.steps} />
    </>
  );
}

/**
 * Shows the amount with the icon of its source, and below it the source's label or, for "none", a
 * hint on what to do.
 */
function Price({ working, total }: Pick<WorkingProps, "working" | "total">) {
  const theme = useTheme();
  const { source, label, unitPrice, quantity } = working;
  // A source that the table doesn't know gets the look of "none" instead of failing.
  const { icon, tone } = SOURCE_LOOKS[source] ?? SOURCE_LOOKS.none;
  // The line's own total wins over the working's. Only null or undefined falls through, so a price
  // of 0 is shown as a price and not as "Not priced yet".
  const amount = total ?? working.total;
  // The sum is spelt out only when it explains the amount: a unit price of 40 and a quantity of 3
  // stand beside a working's total of 120. With a total from the line the two might not multiply
  // up to it, and for a quantity of 1 the sum would only repeat the amount.
  const each = total == null && unitPrice != null && quantity > 1;
  return (
    <View style={styles.line}>
      {icon && <RowIcon icon={icon} color={toneColours(theme, tone).fg} />}
      <View style={styles.words}>
        <Text style={[font.title, equalDigits, { color: theme.text }]}>
          {amount == null ? "Not priced yet" : price(amount)}
          {each && (
            <Text style={[font.subhead, styles.each, { color: theme.muted }]}>
              {`  ${price(unitPrice)} each × ${inDigits(quantity)}`}
            </Text>
          )}
        </Text>
        <Text style={[font.callout, { color: theme.muted }]}>{source === "none" ? NOTHING_FOUND : label}</Text>
      </View>
    </View>
  );
}

/**
 * Price reads this when it renders, after the module has loaded, so it may be declared below it.
 */
const NOTHING_FOUND = "Zovri found nothing to price this from. Type a price, or see below for what would let it.";

/**
 * Lists the earlier lines behind the price. What is shown, and the words for unfolding and for
 * lines that weren't sent, come from pastLinesShown.
 */
function PastLines({ working, onClose }: Pick<WorkingProps, "working" | "onClose">) {
  // Goes one way: the row that unfolds the list sets this to false, and nothing here folds it
  // again.
  const [isFolded, setIsFolded] = useState(true);
  const { shown, unfold, unsent } = pastLinesShown(working, isFolded);
  // Has to stay below useState, as hooks must run in the same order on every render. It also
  // spares the reader a heading with no rows.
  if (!shown.length) return null;
  // Closes the sheet first, so that it isn't left open over the job that the tap leads to.
  const open = (jobId: string) => {
    onClose();
    openJob(jobId);
  };
  return (
    <Section title="The past lines it came from">
      <Rows>
        {shown.map((line) => (
          <PastLineRow key={line.id} line={line} perSqm={working.history?.basis === "sqm"} onOpen={open} />
        ))}
        {unfold && <Row title={unfold} chevron={false} onPress={() => setIsFolded(false)} />}
        {unsent && <Row title={unsent} />}
      </Rows>
    </Section>
  );
}

/**
 * Keeps the steps in the order in which they were given, since the heading promises that order. A
 * step that was used is marked by a tick, bold type and the word "Used", so colour isn't the only
 * sign.
 */
function LookedAt({ steps }: Pick<PriceWorking, "steps">) {
  const { faint, success } = useTheme();
  return (
    <Section title="What Zovri looks at, in order">
      <Rows>
        {steps.map(({ key, name, result, used }) => (
          <Row
            key={key}
            title={name}
            subtitle={result}
            bold={used}
            left={<TickMark on={used} color={used ? success : faint} />}
            detail={used ? "Used" : undefined}
          />
        ))}
      </Rows>
    </Section>
  );
}

/**
 * The sheet stops at 86% of the height available, and longer content scrolls inside it. The words
 * take the width left beside the icon, so that long text wraps instead of running off the edge.
 */
const styles = StyleSheet.create({
  sheet: { maxHeight: "86%" },
  body: { padding: space.lg, gap: space.xl },
  line: { flexDirection: "row", alignItems: "center", gap: space.md },
  words: { flex: 1, gap: 2 },
  each: { fontWeight: "400" },
  facts: { flexDirection: "row", flexWrap: "wrap", gap: space.sm },
});
