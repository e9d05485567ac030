import type { BillingSummary } from "@/records/billing";
import type { Invoice, InvoiceKind } from "@/records/invoices";
import type { EmailPreview } from "@/records/paper-mail";
import type { Instant } from "@/records/time";
import { answers, flag, mutation, number, oneOf, optional, query, text } from "./call";
import { paperMail } from "./paper-mail";

export const invoicesCalls = {
  "invoices:forProject": query({ projectId: text }, answers<Invoice[]>()),
  /** Where a job stands in billing. */
  "invoices:billing": query({ projectId: text }, answers<BillingSummary>()),
  /** Starts a draft. */
  "invoices:create": mutation(
    { projectId: text, kind: oneOf("deposit", "final") },
    answers<{ reference: string; invoiceId: string }>(),
  ),
  /** Brings a draft up to date with the job as it is now. */
  "invoices:update": mutation({ invoiceId: text, refresh: flag }),
  "invoices:deleteDraft": mutation({ invoiceId: text }),
  /**
   * Locks in what an invoice bills. Lines with "no price" are refused, and a job that "has changed since" the draft was
   * made, unless the user says that it may be so.
   */
  "invoices:issue": mutation(
    { invoiceId: text, asItIs: optional(flag), unpricedOk: optional(flag) },
    answers<{ reference: string; total: number; dueAt?: Instant; kind: InvoiceKind }>(),
  ),
  /** Opens an issued or cancelled invoice as a draft again, under its number. */
  "invoices:reopen": mutation({ invoiceId: text }, answers<{ reference: string }>()),
  /** Cancels it; it stays on the job. */
  "invoices:voidInvoice": mutation({ invoiceId: text }),
  "invoices:emailPreview": query({ jobId: text, invoiceId: text }, answers<EmailPreview>()),
  "invoices:sendEmail": mutation(
    { jobId: text, invoiceId: text, ...paperMail },
    answers<{ to: string[]; cc?: string[] }>(),
  ),
  /** Notes money that has come in, in dollars. It charges nobody. */
  "invoices:recordPayment": mutation(
    { invoiceId: text, amount: number, at: number, method: text, reference: optional(text) },
    answers<{ settled: boolean; amountPaid: number }>(),
  ),
  "invoices:removePayment": mutation({ paymentId: text }, answers<{ amountPaid: number }>()),
};
