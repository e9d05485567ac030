import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { ANALYTICS_RANGES, type AnalyticsReport, type Span } from "@/records/analytics";
import { dayOf } from "@/records/time";
import { Button } from "@/screen-kit/button";
import { DayButton } from "@/screen-kit/day-button";
import { dayAs } from "@/screen-kit/day-words";
import { Hint } from "@/screen-kit/hint";
import { Icon } from "@/screen-kit/icon";
import { Labelled } from "@/screen-kit/labelled";
import { Section } from "@/screen-kit/section";
import { Segments } from "@/screen-kit/segments";
import { TapArea } from "@/screen-kit/tap-area";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { useToday } from "@/screen-kit/use-now";
import type { Period } from "./use-period";

/** Opens the days to pick. */
const PICK = "pick";
const SPANS = [...ANALYTICS_RANGES, { key: PICK, label: "Pick dates" }] as const;

interface SpanPickerProps {
  period: Period;
  /** The days that the server has worked out. */
  shown?: Span;
  onPick: (period: Period) => void;
}

export function SpanPicker({ period, shown, onPick }: SpanPickerProps) {
  const [days, setDays] = useState<Span>();
  const today = dayOf(new Date(useToday()));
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

const inOrder = ({ from, to }: Span): Span => (from > to ? { from: to, to: from } : { from, to });

const BESIDE = { year: ", beside the same days last year", before: ", beside the days just before" };

interface ShownDaysProps {
  report: AnalyticsReport;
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
          {onBack && <Chip icon="arrow-back" label="Back" onPress={onBack} />}
          {customer && (
            <Chip
              icon="close"
              label={`Only ${customer.name}`}
              said={`Only ${customer.name}. Show every customer`}
              onPress={onEverybody}
            />
          )}
        </View>
      )}
    </View>
  );
}

interface ChipProps {
  icon: IconName;
  label: string;
  said?: string;
  onPress: () => void;
}

function Chip({ icon, label, said = label, onPress }: ChipProps) {
  const theme = useTheme();
  return (
    <TapArea accessibilityLabel={said} onPress={onPress} style={[styles.chip, { backgroundColor: theme.primarySoft }]}>
      <Icon name={icon} size={16} color={theme.primary} />
      <Text style={[font.subhead, styles.words, { color: theme.primary }]}>{label}</Text>
    </TapArea>
  );
}

const styles = StyleSheet.create({
  toTheEdges: { marginHorizontal: -parts.page.padding },
  about: { gap: space.sm, paddingHorizontal: space.xs },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: space.sm },
  chip: {
    minHeight: 36,
    maxWidth: "100%",
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    paddingHorizontal: space.md,
    paddingVertical: 6,
    borderRadius: radius.pill,
  },
  words: { flexShrink: 1, fontWeight: "600" },
});
