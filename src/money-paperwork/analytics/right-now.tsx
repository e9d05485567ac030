/*
 * Lists the work in hand, then the total owed, the months ahead and the unpaid invoices, all from
 * one report. Work in hand may be missing; its rows and the months ahead then drop out, while what
 * is owed is still shown. Rows of invoices that belong to a job open that job.
 */
import { StyleSheet, Text, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import type { AnalyticsReport, OwedInvoice, WorkInHand } from "@/records/analytics";
import { dayAs } from "@/screen-kit/days/day-words";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { money } from "@/screen-kit/words";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";

/**
 * Overdue money is named first, even when more is owed that is not yet due. With 500 owed and 0
 * overdue it says None overdue; with both at 0, Nothing owed.
 */
function owedNote({ total, overdue }: AnalyticsReport["owed"]): string {
  if (overdue > 0) return `${money(overdue)} overdue`;
  return total > 0 ? "None overdue" : "Nothing owed";
}

/**
 * An overdueDays of 0 counts as not due yet, the same as a missing one.
 */
const whenDue = ({ reference, overdueDays }: OwedInvoice) =>
  joined([reference, overdueDays ? `${counted(overdueDays, "day")} overdue` : "not due yet"]);

/** What is in hand and what is owed, whatever days are picked. */
export function RightNow({ report: { inHand, owed } }: { report: AnalyticsReport }) {
  return (
    <Section title="Right now" note="Whatever days are picked.">
      <Rows>
        {inHand && (
          <Row title="Won, to invoice" subtitle={counted(inHand.won.count, "job")} detail={money(inHand.won.value)} />
        )}
        {inHand && (
          <Row
            title="Quotes out"
            subtitle={counted(inHand.quotes.count, "quote")}
            detail={money(inHand.quotes.value)}
          />
        )}
        <Row title="Owed to us" subtitle={owedNote(owed)} detail={money(owed.total)} />
        {inHand?.ahead.months.some(({ won, quotes }) => won || quotes) && <MonthsAhead ahead={inHand.ahead} />}
        {owed.rows.map((invoice) => {
          // An invoice without a job gets no press handler, so its row leads nowhere. The whole
          // invoice is kept as well, because whenDue reads other fields of it.
          const { id, customer, outstanding, jobId } = invoice;
          return (
            <Row
              key={id}
              title={customer}
              subtitle={whenDue(invoice)}
              detail={money(outstanding, true)}
              onPress={jobId ? () => openJob(jobId) : undefined}
            />
          );
        })}
      </Rows>
    </Section>
  );
}

/**
 * Rendered only if at least one month has won work or quotes in it. Once it is there, it lists
 * every month, those with nothing in them too. The -01 turns a month such as 2025-03 into a full
 * day that dayAs can format.
 */
function MonthsAhead({ ahead }: Pick<WorkInHand, "ahead">) {
  const theme = useTheme();
  return (
    <View style={styles.ahead}>
      <Text style={[font.subhead, { color: theme.muted }]}>If every quote goes ahead, the months ahead come to:</Text>
      {ahead.months.map(({ month, total }) => (
        <View key={month} style={styles.month}>
          <Text style={[font.callout, styles.name, { color: theme.text }]}>{dayAs(`${month}-01`, "MMMM yyyy")}</Text>
          <Text style={[font.callout, equalDigits, { color: theme.text }]}>{money(total)}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  ahead: { gap: space.xs, paddingHorizontal: space.lg, paddingVertical: space.md },
  month: { flexDirection: "row", gap: space.md },
  name: { flex: 1 },
});
