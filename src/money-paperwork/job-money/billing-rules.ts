import { isSameMoney } from "@/records/amount";
import type { BillingSummary, PlanSource } from "@/records/billing";
import type { Invoice, InvoiceKind } from "@/records/invoices";
import { money } from "@/screen-kit/words";
import { capitalised } from "@/words/capitalised";
import { inDigits } from "@/words/counted";

const NONE = { subtotal: 0, total: 0 };
const GAPS = {
  quoted: NONE,
  left: NONE,
  billed: NONE,
  paid: 0,
  plan: { label: "", depositFrom: "usual", termsFrom: "usual" },
} satisfies Partial<BillingSummary>;
/** Where a job stands, also where the server leaves something out. */
export const wholeSummary = (summary: BillingSummary): BillingSummary => ({ ...GAPS, ...summary });

const counts = ({ status }: Invoice) => status === "open" || status === "paid";

/** What becomes of the job with one of its invoices. */
export function jobFollows(invoice: Invoice, all: Invoice[]) {
  const others = all.filter(({ _id }) => _id !== invoice._id);
  const isFinal = invoice.kind === "final";
  const hasOtherFinal = others.some((other) => other.kind === "final" && counts(other));
  return {
    jobPaidWhenSettled: (isFinal || hasOtherFinal) && !others.some(({ status }) => status === "open"),
    reopensJob: isFinal && !hasOtherFinal,
  };
}

/** Where the terms of a job's payments come from. */
export function planFrom({ plan, customer }: BillingSummary): string {
  const name = customer?.name || "the customer";
  const SOURCES: Record<PlanSource, string> = {
    job: "this job's own",
    customer: /s$/i.test(name) ? `${name}' usual` : `${name}'s usual`,
    usual: "your usual",
  };
  const words = (source: PlanSource) => SOURCES[source] ?? SOURCES.usual;
  const [deposit, terms] = [words(plan.depositFrom), words(plan.termsFrom)];
  if (deposit === terms || deposit === SOURCES.usual) return capitalised(terms);
  return `Deposit is ${deposit}, terms are ${terms}`;
}

/** Whether there is anything to bill, be it a cent. */
const isSome = ({ subtotal }: { subtotal: number }): boolean => subtotal > 0 && !isSameMoney(subtotal, 0);

/** Whether an invoice can be started, or the user can be told why there is nothing to bill. */
export const mayStartInvoice = ({ mayInvoice, draft, deposit, left, quoted }: BillingSummary): boolean =>
  mayInvoice && !draft && (Boolean(deposit) || isSome(left) || !isSome(quoted));

/** What the next invoice can bill, with the words of its button. */
export function invoiceChoices({ deposit, left }: BillingSummary): Partial<Record<InvoiceKind, string>> {
  return {
    ...(deposit && { deposit: `Deposit (${inDigits(deposit.percent)}%: ${money(deposit.total, true)})` }),
    ...(isSome(left) && { final: `Final invoice (${money(left.total, true)})` }),
  };
}
