/*
 * Lets the user choose the days of the report and says which days are on show. A ready-made range
 * goes to the caller at once, while picked dates are first kept here as a draft and handed over by
 * the button. The period itself belongs to the caller, and the chosen segment is worked out from
 * it. The second component only words the report's range and offers the ways back.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { ANALYTICS_RANGES, type AnalyticsReport, type Span } from "@/records/analytics";
import { dayOf } from "@/records/time";
import { Button } from "@/screen-kit/button";
import { Segments } from "@/screen-kit/choosing/segments";
import { DayButton } from "@/screen-kit/days/day-button";
import { dayAs } from "@/screen-kit/days/day-words";
import { Hint } from "@/screen-kit/hint";
import { Labelled } from "@/screen-kit/labelled";
import { Section } from "@/screen-kit/section";
import { SoftChip } from "@/screen-kit/soft-chip";
import { space } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { useToday } from "@/screen-kit/use-now";
import type { Period } from "./use-period";

/** Opens the days to pick. */
const PICK = "pick";
/**
 * The extra key sits among the range keys, so no range may be called pick.
 */
const SPANS = [...ANALYTICS_RANGES, { key: PICK, label: "Pick dates" }] as const;

interface SpanPickerProps {
  period: Period;
  /** The days that the server has worked out. */
  shown?: Span;
  onPick: (period: Period) => void;
}

export function SpanPicker({ period, shown, onPick }: SpanPickerProps) {
  // The draft of the two days; undefined means that the day fields are closed. It starts from the
  // days on show, or from today twice while there are none.
  const [days, setDays] = useState<Span>();
  const today = dayOf(new Date(useToday()));
  // Both ways of picking go through here, so the day fields close whichever one is used.
  const pick = (next: Period) => {
    setDays(undefined);
    onPick(next);
  };
  return (
    <>
      <View style={styles.toTheEdges}>
        <Segments
          options={SPANS}
          value={"range" in period ? period.range : PICK}
          onChange={(key) => (key === PICK ? setDays(shown ?? { from: today, to: today }) : pick({ range: key }))}
        />
      </View>
      {days && (
        <Section title="Pick the days" plain>
          <Labelled label="From">
            <DayButton day={days.from} latest={today} onChange={(from) => setDays({ ...days, from })} />
          </Labelled>
          <Labelled label="To">
            <DayButton day={days.to} latest={today} onChange={(to) => setDays({ ...days, to })} />
          </Labelled>
          <Button label="Show these days" onPress={() => pick(inOrder(days))} />
        </Section>
      )}
    </>
  );
}

/**
 * Neither day button limits the other, so From may be later than To. Days written as year, month,
 * day sort correctly as text: 2025-05-09 to 2025-03-01 becomes 2025-03-01 to 2025-05-09.
 */
const inOrder = ({ from, to }: Span): Span => (from > to ? { from: to, to: from } : { from, to });

/**
 * Each begins with a comma because it is put straight after the dates. A report without a
 * comparison adds nothing.
 */
const BESIDE = { year: ", beside the same days last year", before: ", beside the days just before" };

interface ShownDaysProps {
  report: AnalyticsReport;
  /**
   * Left out when there is nothing to go back to; the Back chip is then not shown.
   */
  onBack?: () => void;
  /** Drops the chosen customer. */
  onEverybody: () => void;
}

/** Says what the figures are about, with the ways back. */
export function ShownDays({ report: { range, compare, customer }, onBack, onEverybody }: ShownDaysProps) {
  const [from, to] = [range.from, range.to].map((day) => dayAs(day, "d MMM yyyy"));
  return (
    <View style={styles.about}>
      <Hint>{`${from} to ${to}${compare ? BESIDE[compare.key] : ""}`}</Hint>
      {(onBack || customer) && (
        <View style={styles.chips}>
          {onBack && <SoftChip primary icon="arrow-back" label="Back" onPress={onBack} />}
          {customer && (
            <SoftChip
              primary
              icon="close"
              label={`Only ${customer.name}`}
              accessibilityLabel={`Only ${customer.name}. Show every customer`}
              onPress={onEverybody}
            />
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  toTheEdges: { marginHorizontal: -parts.page.padding },
  about: { gap: space.sm },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: space.sm },
});
