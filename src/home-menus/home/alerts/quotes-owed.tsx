import { StyleSheet, Text, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { OwedQuote } from "@/records/quotes";
import type { Instant } from "@/records/time";
import { RowLine } from "@/screen-kit/rows";
import { TapBox } from "@/screen-kit/tap-box";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { useLines } from "@/screen-kit/use-lines";
import { useNow } from "@/screen-kit/use-now";
import { joined } from "@/words/joined";

const DAY = 86_400_000;
/** From then on it is too long. */
const LONG = 3;

export const daysWaited = ({ askedAt }: Pick<OwedQuote, "askedAt">, now: Instant): number =>
  Math.floor((now - askedAt) / DAY);

export function waitingWords(days: number): string {
  if (days <= 0) return "Asked today";
  return days === 1 ? "Asked yesterday" : `Waiting ${days} days`;
}

/** Customers who wait for a quote, and for how many days. */
export function QuotesOwed() {
  const theme = useTheme();
  const now = useNow();
  const { data: owed } = useRpc("quotes:owed");
  if (!owed?.length) return null;
  return (
    <View style={[styles.owed, { borderColor: theme.border }]}>
      <Text accessibilityRole="header" style={[font.headline, styles.heading, { color: theme.text }]}>
        Waiting on a quote
      </Text>
      {owed.map((quote) => (
        <View key={`${quote.kind} ${quote.id}`}>
          <OwedRow quote={quote} now={now} />
          <RowLine edge="top" />
        </View>
      ))}
    </View>
  );
}

function OwedRow({ quote, now }: { quote: OwedQuote; now: Instant }) {
  const theme = useTheme();
  const lines = useLines();
  const { kind, id, name, customer, chased } = quote;
  const days = daysWaited(quote, now);
  const isLong = days >= LONG;
  const words = joined([waitingWords(days), kind === "request" && "Not a job yet", customer]);
  const open = () => (kind === "job" ? openJob(id) : openScreen("/requests/[id]", { id }));
  return (
    <TapBox accessibilityLabel={joined([name, chased && "They chased", words], ", ")} onPress={open} style={styles.row}>
      <View style={[styles.days, { backgroundColor: isLong ? theme.dangerSoft : theme.input }]}>
        <Text style={[font.subhead, equalDigits, styles.bold, { color: isLong ? theme.danger : theme.text }]}>
          {`${Math.max(0, days)}d`}
        </Text>
      </View>
      <View style={styles.words}>
        <Text numberOfLines={lines(1)} style={[font.body, { color: theme.text }]}>
          {name}
        </Text>
        <Text style={[font.footnote, { color: theme.muted }]}>
          {chased && <Text style={{ color: theme.danger }}>They chased · </Text>}
          {words}
        </Text>
      </View>
    </TapBox>
  );
}

const styles = StyleSheet.create({
  owed: { borderTopWidth: StyleSheet.hairlineWidth },
  heading: { paddingHorizontal: space.lg, paddingTop: space.lg, paddingBottom: space.sm },
  row: { flexDirection: "row", alignItems: "center", gap: space.md, paddingHorizontal: space.lg, paddingVertical: 10 },
  days: { minWidth: 44, alignItems: "center", paddingVertical: 5, paddingHorizontal: 6, borderRadius: radius.sm },
  words: { flex: 1, gap: 1 },
  bold: { fontWeight: "700" },
});
