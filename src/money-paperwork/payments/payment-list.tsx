import { StyleSheet, Text, View } from "react-native";
import { whichEverLanded } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { showAlert } from "@/platform/alert";
import type { Invoice } from "@/records/invoices";
import type { Payment } from "@/records/payments";
import { confirm } from "@/screen-kit/dialogs";
import { FlowingText } from "@/screen-kit/flowing-text";
import { TapArea } from "@/screen-kit/tap-area";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { day, money } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { invoiceNow } from "../papers/invoice-now";
import { XeroLogo } from "../xero-settings/xero-logo";

interface PaymentLineProps {
  payment: Payment;
  invoice: Invoice;
  jobId: string;
  mayRemove: boolean;
}

const sayPaidInXero = () =>
  showAlert(
    "Paid in Xero",
    "This payment was marked in Xero. To take it off, take it off in Xero and it goes from here too.",
  );

/** What has been paid of an invoice. */
export function PaymentList({ invoice, ...line }: Omit<PaymentLineProps, "payment">) {
  const theme = useTheme();
  const { payments } = invoice;
  if (!payments.length) return null;
  return (
    <View>
      <Text style={[font.footnote, styles.label, { color: theme.muted }]}>
        {payments.length === 1 ? "Payment" : "Payments"}
      </Text>
      {payments.map((payment) => (
        <PaymentLine key={payment._id} payment={payment} invoice={invoice} {...line} />
      ))}
    </View>
  );
}

/** One payment, which can be taken off again. */
function PaymentLine({ payment, invoice, jobId, mayRemove }: PaymentLineProps) {
  const theme = useTheme();
  const now = useNow();
  const { _id: paymentId, paidAt, methodLabel, reference, note, source, syncError } = payment;
  const amount = money(payment.amount, true);
  const paidDay = paidAt ? day(paidAt, now) : "";
  const removing = useAction(async () => {
    const says = `Take off ${joined([amount, paidDay && `paid ${paidDay}`], " ")}? ${invoice.reference} will show it as owing again.`;
    if (!(await confirm("Take this payment off?", says, "Take it off"))) return;
    const { amountPaid } = await save("invoices:removePayment", { paymentId }).catch(
      whichEverLanded(async () => {
        const left = await invoiceNow(invoice._id, jobId);
        return left?.payments.some(({ _id }) => _id === paymentId) ? undefined : left;
      }),
    );
    const owing = money(Math.max(0, invoice.total - amountPaid), true);
    showAlert("Payment taken off", `${invoice.reference} has ${owing} owing.`);
  });
  return (
    <View style={styles.line}>
      <View style={styles.words}>
        <FlowingText style={[font.subhead, { color: theme.text }]}>
          {joined([paidDay, methodLabel, reference])}
        </FlowingText>
        {!!note && <Text style={[font.footnote, { color: theme.muted }]}>{note}</Text>}
        {!!syncError && <Text style={[font.footnote, { color: theme.danger }]}>Not in Xero: {syncError}</Text>}
      </View>
      <View style={styles.end}>
        <Text style={[font.subhead, equalDigits, styles.amount, { color: theme.text }]}>{amount}</Text>
        {source === "xero" ? (
          <TapArea accessibilityLabel="Paid in Xero" onPress={sayPaidInXero}>
            <XeroLogo size={18} />
          </TapArea>
        ) : (
          mayRemove && (
            <TextAction
              label="Remove"
              accessibilityLabel={`Take off the ${amount} payment`}
              danger
              busy={removing.busy}
              onPress={removing.run}
            />
          )
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  label: { fontWeight: "600" },
  // As high as its button is to the thumb: the next payment's mustn't be hit.
  line: { flexDirection: "row", flexWrap: "wrap", justifyContent: "flex-end", columnGap: space.md },
  words: { flex: 1, flexBasis: "45%", alignSelf: "center" },
  end: { minHeight: 44, flexDirection: "row", alignItems: "center", gap: space.md },
  amount: { fontWeight: "600" },
});
