import { useNavigation } from "expo-router";
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { Invoice } from "@/records/invoices";
import { Button } from "@/screen-kit/button";
import { FieldsAndButtons } from "@/screen-kit/fields-rest";
import { FlowingText } from "@/screen-kit/flowing-text";
import { useAbout } from "@/screen-kit/page/use-in-front";
import { useKept } from "@/screen-kit/saving/use-kept";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { sharePageLink } from "../papers/page-link";
import { newPayment, PaymentForm, type TypedPayment } from "../payments/payment-form";
import { PaymentList } from "../payments/payment-list";
import { useRecordPayment } from "../payments/use-record-payment";
import { deleteDraft } from "./change-invoice";
import { DraftLines } from "./draft-lines";
import { InvoiceActions } from "./invoice-actions";
import { InvoiceHead } from "./invoice-head";
import { InvoiceMailSheet, useInvoiceMail } from "./invoice-mail";
import { invoiceDetails } from "./invoice-words";
import { askWhatNext, issueIt } from "./issue-invoice";
import { useInvoicePapers } from "./use-invoice-papers";
import { whatMayBeDone } from "./what-may-be-done";
import { XeroLine } from "./xero-line";

interface InvoiceRowProps {
  invoice: Invoice;
  jobId: string;
  customer?: string;
  jobName: string;
  mayInvoice: boolean;
  /** Once this one is settled, the job is paid. */
  jobPaidWhenSettled: boolean;
  /** Without this one, the job is to be invoiced again. */
  reopensJob: boolean;
  /** The job's draft: there is one at a time. */
  draftOnJob?: string;
}

/** One invoice of a job, with all that can be done with it. */
export function InvoiceRow(props: InvoiceRowProps) {
  const { invoice, jobId, customer, jobName, mayInvoice, jobPaidWhenSettled, reopensJob, draftOnJob } = props;
  const { _id: id, status, xero } = invoice;
  const theme = useTheme();
  const [payment, setPayment] = useKept<TypedPayment | undefined>(`payment on ${id}`, undefined);
  const [isNewPayment, setNewPayment] = useState(false);
  const recording = useRecordPayment(invoice, jobId, jobPaidWhenSettled);
  const startPaying = () => {
    recording.begin();
    setPayment(newPayment(invoice));
    setNewPayment(true);
  };
  const papers = useInvoicePapers(invoice, jobId, customer);
  const mail = useInvoiceMail(id, jobId);
  const about = useAbout();
  const { isFocused } = useNavigation();
  const issuing = useAction(async () => {
    const issued = await issueIt(invoice, jobId, about);
    const next = issued && (await askWhatNext(issued, invoice, isFocused()));
    if (next === "send") await mail.sendIt(issued ?? invoice);
    if (next === "link") await sharePageLink("invoice", id, issued?.reference ?? invoice.reference, jobName);
  });
  const deleting = useAction(() => deleteDraft(invoice, jobId));
  const details = invoiceDetails(invoice, useNow());
  const may = whatMayBeDone(invoice, mayInvoice);
  // A payment that is being typed stays, also when somebody else settles the invoice meanwhile.
  const hasBody = payment || status !== "void" || details.length > 0 || (xero && xero.state !== "off") || may.bringBack;
  return (
    <View>
      <InvoiceHead invoice={invoice} />
      {hasBody && (
        <View style={styles.body}>
          {details.length > 0 && (
            <View>
              {details.map((line) => (
                <FlowingText key={line} style={[font.subhead, { color: theme.muted }]}>
                  {line}
                </FlowingText>
              ))}
            </View>
          )}
          <XeroLine invoice={invoice} jobId={jobId} mayInvoice={mayInvoice} />
          {status === "draft" && <DraftLines invoice={invoice} />}
          {status !== "void" && status !== "draft" && (
            <PaymentList invoice={invoice} jobId={jobId} mayRemove={may.removePayments} />
          )}
          {may.issue && (
            <Button
              label="Issue invoice"
              icon="checkmark-circle-outline"
              busy={issuing.busy}
              disabled={deleting.busy}
              onPress={issuing.run}
            />
          )}
          {payment ? (
            <FieldsAndButtons>
              <PaymentForm
                invoice={invoice}
                payment={payment}
                onChange={setPayment}
                isNew={isNewPayment}
                onRecord={recording.record}
                onClose={() => setPayment(undefined)}
              />
            </FieldsAndButtons>
          ) : (
            may.pay && <Button label="Record a payment" icon="cash-outline" kind="secondary" onPress={startPaying} />
          )}
          {!payment && (
            <InvoiceActions
              invoice={invoice}
              jobId={jobId}
              jobName={jobName}
              may={may}
              papers={papers}
              mail={{
                run: () => mail.sendIt(invoice),
                busy: mail.preparing || mail.sending,
              }}
              deleting={deleting}
              reopensJob={reopensJob}
              draftOnJob={draftOnJob}
            />
          )}
          {may.issue && (
            <Text style={[font.footnote, { color: theme.muted }]}>
              To change its lines, open the job on the website.
            </Text>
          )}
        </View>
      )}
      <InvoiceMailSheet mail={mail} invoiceId={id} jobId={jobId} onLook={papers.printing.run} />
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: space.md, paddingHorizontal: space.lg, paddingBottom: space.lg },
});
