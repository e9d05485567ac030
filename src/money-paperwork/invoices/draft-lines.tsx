/*
 * Shows the first lines of a draft invoice, how many more there are, the GST if any and the total.
 * GST and total are read from the invoice and not added up here, so they also cover the lines that
 * are not shown.
 */
import { StyleSheet, Text, View } from "react-native";
import type { Invoice, InvoiceLine } from "@/records/invoices";
import { font, useTheme } from "@/screen-kit/theme";
import { money } from "@/screen-kit/words";
import { counted, inDigits } from "@/words/counted";
import { AmountLine } from "./amount-line";

/**
 * With 7 lines, 5 are shown and the rest become "and 2 more lines".
 */
const MOST = 5;

/**
 * A missing quantity counts as 1, and a quantity of 1 is not written out.
 */
const lineLabel = ({ description, quantity = 1 }: InvoiceLine): string =>
  quantity === 1 ? description : `${inDigits(quantity)} × ${description}`;

/** What a draft will bill. */
export function DraftLines({ invoice: { lines, gst, total } }: { invoice: Invoice }) {
  const theme = useTheme();
  const more = lines.length - MOST;
  return (
    <View style={styles.lines}>
      {lines.slice(0, MOST).map((line, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a bill may have the same line twice, and its lines have no ids.
        <AmountLine key={index} label={lineLabel(line)} amount={money(line.totalExTax, true)} />
      ))}
      {more > 0 && <Text style={[font.subhead, { color: theme.muted }]}>and {counted(more, "more line")}</Text>}
      {!!gst && <AmountLine label="GST" amount={money(gst, true)} />}
      <AmountLine label={gst ? "Total with GST" : "Total"} amount={money(total, true)} strong />
    </View>
  );
}

const styles = StyleSheet.create({ lines: { gap: 4 } });
