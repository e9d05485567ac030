import type { Invoice } from "@/records/invoices";

/** What a user may do with an invoice. Once money has come in, or Xero has made it, it is neither changed nor cancelled. */
export function whatMayBeDone(invoice: Invoice, mayInvoice: boolean) {
  const { status, reopened = false, madeInXero = false, payments, customerPage } = invoice;
  const isDraft = status === "draft";
  const isOut = mayInvoice && (status === "open" || status === "paid");
  const isFree = mayInvoice && !madeInXero && payments.length === 0;
  return {
    print: status !== "void",
    issue: mayInvoice && isDraft,
    pay: mayInvoice && status === "open",
    send: isOut,
    shareLink: isOut && Boolean(customerPage) && !customerPage?.inXero,
    deleteDraft: mayInvoice && isDraft && !reopened,
    change: isFree && status === "open",
    bringBack: isFree && status === "void",
    cancel: (isFree && status === "open") || (mayInvoice && isDraft && reopened),
    removePayments: mayInvoice && status !== "void",
  };
}
