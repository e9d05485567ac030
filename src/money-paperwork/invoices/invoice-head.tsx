import { StyleSheet, Text, View } from "react-native";
import type { Invoice } from "@/records/invoices";
import { Pill } from "@/screen-kit/pill";
import { Row } from "@/screen-kit/row";
import { font, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { useNow } from "@/screen-kit/use-now";
import { money } from "@/screen-kit/words";
import { invoicePill, invoiceState } from "./invoice-words";

/** Which invoice it is, how far, and what it comes to. */
export function InvoiceHead({ invoice }: { invoice: Invoice }) {
  const theme = useTheme();
  const now = useNow();
  const { label, color } = invoicePill(invoice, now);
  const total = money(invoice.total, true);
  const isVoid = invoice.status === "void";
  return (
    <Row
      title={invoice.reference}
      subtitle={invoiceState(invoice, now)}
      whole
      bold
      right={
        <View style={styles.right}>
          <Text
            style={[
              font.body,
              equalDigits,
              styles.total,
              { color: theme.text },
              isVoid && [styles.struck, { color: theme.faint }],
            ]}
          >
            {total}
          </Text>
          <Pill label={label} color={color in theme ? theme[color as keyof typeof theme] : color} whole />
        </View>
      }
      rightLabel={`${total}, ${label}`}
    />
  );
}

const styles = StyleSheet.create({
  right: { alignItems: "flex-end", gap: 4 },
  total: { fontWeight: "700" },
  struck: { textDecorationLine: "line-through" },
});
