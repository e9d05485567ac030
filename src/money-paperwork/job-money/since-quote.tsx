import { StyleSheet, Text, View } from "react-native";
import { isSameMoney } from "@/records/amount";
import type { SinceQuote } from "@/records/billing";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import { day, money } from "@/screen-kit/words";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";
import { AmountLine } from "../invoices/amount-line";
import { signed } from "../invoices/invoice-words";

const MOST = 3;

interface SinceQuoteNoteProps {
  since: SinceQuote;
  /** " with GST", where it is added. */
  withGst: string;
}

/** The quote that the customer has accepted, and what the job has come to since. */
export function SinceQuoteNote({ since, withGst }: SinceQuoteNoteProps) {
  const theme = useTheme();
  const now = useNow();
  const { reference, total, acceptedAt, acceptedName, difference } = since;
  const changes = changesOf(since);
  const more = changes.length - MOST;
  return (
    <View style={styles.note}>
      <Text style={[font.subhead, { color: theme.text }]}>
        {joined(["Accepted quote", reference], " ")}: {money(total, true)}
        {withGst}
      </Text>
      {!!acceptedAt && (
        <Text style={[font.subhead, { color: theme.muted }]}>
          {joined(["Accepted", day(acceptedAt, now), acceptedName && `by ${acceptedName}`], " ")}
        </Text>
      )}
      {!!difference?.subtotal && !isSameMoney(difference.subtotal, 0) && (
        <>
          <Text style={[font.subhead, styles.bold, { color: theme.text }]}>
            Changes since: {signed(difference.total)}
            {withGst}
          </Text>
          {changes.slice(0, MOST).map(({ key, label, amount }) => (
            <AmountLine key={key} label={label} amount={amount} />
          ))}
          {more > 0 && <Text style={[font.subhead, { color: theme.muted }]}>and {counted(more, "more change")}</Text>}
        </>
      )}
    </View>
  );
}

function changesOf({ added = [], removed = [], changed = [] }: SinceQuote) {
  const all = [
    ...added.map(({ name, total }) => ({ label: `+ ${name}`, amount: money(total, true) })),
    ...removed.map(({ name, total }) => ({ label: `− ${name}`, amount: money(total, true) })),
    ...changed.map(({ name, from, to }) => ({ label: name, amount: `${money(from, true)} → ${money(to, true)}` })),
  ];
  return all.map((change, index) => ({ ...change, key: `${index} ${change.label}` }));
}

const styles = StyleSheet.create({
  note: { gap: 4, paddingHorizontal: space.lg, paddingVertical: space.md },
  bold: { fontWeight: "700" },
});
