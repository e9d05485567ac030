import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { BillingSummary } from "@/records/billing";
import type { Invoice } from "@/records/invoices";
import { paperAddsGst } from "@/records/tax";
import { FlowingText } from "@/screen-kit/flowing-text";
import { Hint } from "@/screen-kit/hint";
import { LongRows } from "@/screen-kit/lists/long-rows";
import { Failed, Loaded } from "@/screen-kit/loaded";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { money } from "@/screen-kit/words";
import { gstWords } from "../gst/gst-words";
import { useGst } from "../gst/use-gst";
import { InvoiceRow } from "../invoices/invoice-row";
import { withoutGaps } from "../papers/invoice-now";
import { jobFollows, mayStartInvoice, planFrom, wholeSummary } from "./billing-rules";
import { BillingSteps } from "./billing-steps";
import { Figure, figureWords } from "./figure";
import { NewInvoice } from "./new-invoice";
import { SinceQuoteNote } from "./since-quote";

interface JobMoneyProps {
  jobId: string;
}

/** What the job comes to, and what is invoiced and paid; for those who see prices. */
export function JobMoney({ jobId }: JobMoneyProps) {
  const mayISee = useRpc("pricing:mayISee");
  if (mayISee.data) return <Money jobId={jobId} />;
  return <Failed read={mayISee} />;
}

function Money({ jobId }: JobMoneyProps) {
  const totals = useRpc("lines:totals", { jobId });
  const invoices = useRpc("invoices:forProject", { projectId: jobId }, { select: withoutGaps });
  const billing = useRpc("invoices:billing", { projectId: jobId }, { select: wholeSummary });
  const { data: job } = useRpc("entities:getDetail", { entityId: jobId });
  const gst = useGst();
  const summary = billing.data;
  const adds = summary ? paperAddsGst(summary) : gst.adds;
  usePushesOn(summary !== undefined);
  const count = invoices.data?.filter(({ status }) => status !== "void").length;
  return (
    <>
      {summary?.progress && <BillingSteps progress={summary.progress} />}
      <Section title="Money">
        <Rows>
          {adds && <Figure label="Total ex GST" value={figureWords(totals, totals.data?.subtotal)} />}
          <Figure label={adds ? "Total inc GST" : "Total"} value={figureWords(totals, totals.data?.total)} />
          {summary?.plan.label && <Plan billing={summary} />}
          {summary?.sinceQuote && <SinceQuoteNote since={summary.sinceQuote} withGst={gstWords(adds).withGst} />}
          {!!summary?.billed.total && <Billed billing={summary} />}
        </Rows>
      </Section>
      <Failed read={billing} />
      <Section title={count ? `Invoices (${count})` : "Invoices"}>
        <Loaded read={invoices} pushesOn>
          {(all) =>
            all.length ? (
              <LongRows
                data={all}
                keyExtractor={({ _id }) => _id}
                renderItem={({ item }) => (
                  <InvoiceRow
                    invoice={item}
                    jobId={jobId}
                    jobName={job?.entity.name || "the job"}
                    customer={summary?.customer?.name}
                    mayInvoice={summary?.mayInvoice ?? false}
                    draftOnJob={summary?.draft?.reference}
                    {...jobFollows(item, all)}
                  />
                )}
              />
            ) : (
              <NothingBilled mayInvoice={summary?.mayInvoice ?? false} />
            )
          }
        </Loaded>
      </Section>
      {summary && mayStartInvoice(summary) && (
        <NewInvoice jobId={jobId} billing={summary} invoices={invoices.data} waits={invoices.isPending} />
      )}
      {summary && <BillingHint billing={summary} invoices={invoices.data} />}
    </>
  );
}

function Plan({ billing }: { billing: BillingSummary }) {
  const theme = useTheme();
  return (
    <View style={styles.block}>
      <Text style={[font.subhead, { color: theme.muted }]}>Payment plan</Text>
      <Text style={[font.body, styles.bold, { color: theme.text }]}>{billing.plan.label}</Text>
      <Text style={[font.subhead, { color: theme.muted }]}>{planFrom(billing)}</Text>
    </View>
  );
}

function Billed({ billing: { billed, paid, left } }: { billing: BillingSummary }) {
  const theme = useTheme();
  const [all, received, rest] = [billed.total, paid, left.total].map((amount) => money(amount, true));
  const words = `Billed ${all} · Paid ${received} · Left to bill ${rest}`;
  return <FlowingText style={[font.subhead, styles.block, { color: theme.muted }]}>{words}</FlowingText>;
}

function NothingBilled({ mayInvoice }: { mayInvoice: boolean }) {
  const theme = useTheme();
  return (
    <Text style={[font.subhead, styles.block, { color: theme.muted }]}>
      Nothing billed yet.
      {mayInvoice && " A new invoice starts as a draft, so you can check it before it's issued."}
    </Text>
  );
}

/** What stands in the way of the next invoice. */
function BillingHint({ billing, invoices = [] }: { billing: BillingSummary; invoices?: Invoice[] }) {
  const { mayInvoice, draft, over } = billing;
  if (!mayInvoice) return <Hint>Only owners and admins do invoices and payments.</Hint>;
  if (draft) {
    const isReopened = invoices.some(({ _id, reopened }) => _id === draft._id && reopened);
    return (
      <Hint>
        {isReopened
          ? `${draft.reference} is open to change. Issue it again when it's right.`
          : `${draft.reference} is a draft. Issue it or delete it before starting another.`}
      </Hint>
    );
  }
  if (!over) return null;
  return (
    <Hint>
      The invoices bill {money(over.total, true)} more than the job now comes to. Tap Change invoice on the one that's
      out to put it right; it keeps its number.
    </Hint>
  );
}

const styles = StyleSheet.create({
  block: { gap: 2, paddingHorizontal: space.lg, paddingVertical: space.md },
  bold: { fontWeight: "700" },
});
