import { StyleSheet, Text, View } from "react-native";
import { whichEverLanded } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { showAlert } from "@/platform/alert";
import { isWebLink } from "@/platform/link-kinds";
import { openLink } from "@/platform/links";
import type { Invoice } from "@/records/invoices";
import { Icon } from "@/screen-kit/icon";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { invoiceNow } from "../papers/invoice-now";
import { XeroLogo } from "../xero-settings/xero-logo";
import { isVoidedThereOnly, xeroWords } from "./xero-words";

interface XeroLineProps {
  invoice: Invoice;
  jobId: string;
  mayInvoice: boolean;
}

/** What the accounts know of an invoice, with a way to send it there. */
export function XeroLine({ invoice, jobId, mayInvoice }: XeroLineProps) {
  const theme = useTheme();
  const { _id: invoiceId, status, xero } = invoice;
  const { run: send, busy } = useAction(async () => {
    const { reference } = await save("xero:sendInvoice", { invoiceId }).catch(
      whichEverLanded(async () => {
        const now = await invoiceNow(invoiceId, jobId);
        return now?.xero?.state === "synced" && !isVoidedThereOnly(now) ? now : undefined;
      }),
    );
    showAlert(`${reference} is in Xero`, "Nothing has been sent to the customer.");
  });
  if (!xero || xero.state === "off") return null;
  const { state, url } = xero;
  const isFailed = state === "failed";
  const isMissing = isFailed || state === "before" || isVoidedThereOnly(invoice);
  const maySend = mayInvoice && status !== "draft" && isMissing;
  return (
    <View>
      <View style={styles.line}>
        {isFailed ? <Icon name="alert-circle-outline" size={16} color={theme.danger} /> : <XeroLogo />}
        <Text style={[font.subhead, styles.words, { color: isFailed ? theme.danger : theme.muted }]}>
          {xeroWords(invoice)}
        </Text>
      </View>
      {(isWebLink(url) || maySend) && (
        <View style={styles.actions}>
          {isWebLink(url) && <TextAction label="Open in Xero" icon="open-outline" onPress={() => void openLink(url)} />}
          {maySend && (
            <TextAction
              label={busy ? "Sending…" : isFailed ? "Try again" : "Send to Xero"}
              icon="arrow-up-circle-outline"
              busy={busy}
              onPress={send}
            />
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: 6 },
  words: { flex: 1 },
  actions: { flexDirection: "row", flexWrap: "wrap", columnGap: space.lg, rowGap: space.xl, paddingTop: space.sm },
});
