/*
 * Lays out the figures of a report as tiles and draws one measure of them as bars. Pressing a tile
 * that has a measure changes the state held here, and the section title, the bars and their number
 * format all follow from it. What to compare with is not held here: the control reports a choice
 * to the caller, and the legend goes by the comparison inside the report.
 */
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import {
  ANALYTICS_COMPARE,
  ANALYTICS_MEASURES,
  type AnalyticsCompare,
  type AnalyticsMeasure,
  type AnalyticsReport,
  type Span,
} from "@/records/analytics";
import { Card } from "@/screen-kit/card";
import { SegmentedControl } from "@/screen-kit/choosing/segmented-control";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { moneyShort } from "@/screen-kit/words";
import { Bars, BEFORE } from "./bars";
import { Figure } from "./figure";
import { figureTiles } from "./figure-tiles";

interface FiguresAndChartProps {
  report: AnalyticsReport;
  compare: AnalyticsCompare;
  /**
   * The choice comes back through the compare prop, so the control does not move until the caller
   * has stored it.
   */
  onCompare: (compare: AnalyticsCompare) => void;
  /** Looks at the days of one bar. */
  onOpen: (span: Span) => void;
}

/**
 * The keys are what onCompare receives, so they have to be values of AnalyticsCompare.
 */
const BESIDE = [
  { key: "year", label: "Last year" },
  { key: "before", label: "Just before" },
  { key: "none", label: "Nothing" },
] as const;

/**
 * Gives undefined for a key that is not in the list, and the title or legend would then lack its
 * name.
 */
const nameIn = (list: readonly { key: string; label: string }[], wanted: string) =>
  list.find(({ key }) => key === wanted)?.label;

/**
 * Job counts are shown as whole numbers, so 2.6 reads 3. The other measures are amounts of money
 * and use moneyShort.
 */
const inJobs = (count: number) => String(Math.round(count));

/** The figures of the span, and how one of them went over it. */
export function FiguresAndChart({ report, compare, onCompare, onOpen }: FiguresAndChartProps) {
  const theme = useTheme();
  const [measure, setMeasure] = useState<AnalyticsMeasure>("invoiced");
  const { range, series, figures } = report;
  // The tiles are cut into pairs starting at 0, 2 and 4, so a seventh would not appear. A tile
  // without a measure gets no press handler and never counts as charted, because the chosen
  // measure is always set. When the bars are single days, onOpen is left out, as there is nothing
  // smaller to look into.
  const tiles = figureTiles(figures.now, figures.before);
  return (
    <>
      <View style={styles.tiles}>
        {[0, 2, 4].map((first) => (
          <View key={first} style={styles.pair}>
            {tiles.slice(first, first + 2).map(({ measure: charts, ...tile }) => (
              <View key={tile.label} style={styles.tile}>
                <Figure {...tile} charted={charts === measure} onPress={charts && (() => setMeasure(charts))} />
              </View>
            ))}
          </View>
        ))}
      </View>
      <Section title={`${nameIn(ANALYTICS_MEASURES, measure)} by ${range.by}`} plain>
        <Card>
          <Bars
            // Other days or another measure: no bar is selected any more.
            key={`${range.from} ${range.to} ${measure}`}
            bars={series.map(({ key, label, title, before, ...bucket }) => ({
              key,
              label,
              title,
              value: bucket[measure],
              before: before?.[measure],
            }))}
            format={measure === "jobs" ? inJobs : moneyShort}
            openWord={range.by}
            onOpen={range.by === "day" ? undefined : (index) => series[index] && onOpen(series[index])}
          />
          {report.compare && (
            <View style={styles.legend}>
              <View style={styles.line} />
              <Text style={[font.footnote, { color: theme.muted }]}>
                {nameIn(ANALYTICS_COMPARE, report.compare.key)}
              </Text>
            </View>
          )}
        </Card>
        <SegmentedControl options={BESIDE} value={compare} onChange={onCompare} />
      </Section>
    </>
  );
}

const styles = StyleSheet.create({
  tiles: { gap: space.sm },
  pair: { flexDirection: "row", gap: space.sm },
  tile: { flex: 1 },
  legend: { flexDirection: "row", alignItems: "center", gap: space.sm },
  line: { width: 16, height: 2, backgroundColor: BEFORE },
});
