/*
 * Shows the won, lost and open quotes of a report three ways: as a bar split by count, as columns
 * with count and value, and as a sentence on how long a yes takes. Counts and values come from the
 * current figures, the days to a yes from the quotes part of the report. Nothing is stored or
 * fetched here.
 */
import { StyleSheet, Text, View } from "react-native";
import type { AnalyticsReport } from "@/records/analytics";
import { Card } from "@/screen-kit/card";
import { Section } from "@/screen-kit/section";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { moneyShort } from "@/screen-kit/words";
import { counted } from "@/words/counted";

/** What became of the quotes of the jobs that were opened in the span. */
export function QuotesWonAndLost({ report: { figures, quotes } }: { report: AnalyticsReport }) {
  const theme = useTheme();
  const { won, lost, waiting, wonValue, lostValue, waitingValue } = figures.now;
  // One entry makes one column. The titles double as React keys, so no two may be the same.
  const parts = [
    { title: "Went ahead", count: won, value: wonValue, colour: theme.success },
    { title: "Lost", count: lost, value: lostValue, colour: theme.danger },
    { title: "Still open", count: waiting, value: waitingValue, colour: theme.faint },
  ];
  // With all three counts at zero the bar would have no width to share out, so a sentence takes
  // its place, while the columns still show their zeros. The days to a yes are tested against null
  // and not for truth, so that 0 days still gets its sentence.
  return (
    <Section title="Quotes won and lost" note="The jobs opened in these days." plain>
      <Card style={styles.card}>
        {won + lost + waiting ? (
          <QuoteBar won={won} lost={lost} waiting={waiting} />
        ) : (
          <Text style={[font.subhead, { color: theme.muted }]}>No jobs were opened in these days.</Text>
        )}
        <View style={styles.columns}>
          {parts.map(({ title, count, value, colour }) => (
            <View key={title} style={styles.column}>
              <Text style={[font.footnote, styles.title, { color: colour }]}>{title}</Text>
              <Text style={[font.headline, equalDigits, { color: theme.text }]}>{count}</Text>
              <Text style={[font.footnote, equalDigits, { color: theme.muted }]}>{moneyShort(value)}</Text>
            </View>
          ))}
        </View>
        {quotes.daysToYes != null && (
          <Text style={[font.subhead, { color: theme.muted }]}>
            {`A yes usually comes ${counted(quotes.daysToYes, "day")} after the quote goes out.`}
          </Text>
        )}
      </Card>
    </Section>
  );
}

/** How the counts stand to each other. */
function QuoteBar({ won, lost, waiting }: Pick<AnalyticsReport["figures"]["now"], "won" | "lost" | "waiting">) {
  // The counts serve directly as flex weights: 3 won, 1 lost and 4 waiting fill 3/8, 1/8 and 4/8
  // of the bar. A count of 0 takes no width.
  const { success, danger, faint } = useTheme();
  return (
    <View style={styles.bar}>
      <View style={{ flex: won, backgroundColor: success }} />
      <View style={{ flex: lost, backgroundColor: danger }} />
      <View style={{ flex: waiting, backgroundColor: faint, opacity: 0.4 }} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.md },
  bar: { height: 10, flexDirection: "row", borderRadius: radius.pill, overflow: "hidden" },
  columns: { flexDirection: "row", gap: space.sm },
  column: { flex: 1 },
  title: { fontWeight: "600" },
});
