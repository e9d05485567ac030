import type { Invoice } from "@/records/invoices";
import type { Instant } from "@/records/time";
import type { Palette } from "@/screen-kit/theme-tokens";
import { day, money } from "@/screen-kit/words";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";
import { customerSeen } from "../papers/page-link";

/** "+$120.00", "−$15.40". */
export const signed = (amount: number): string => `${amount < 0 ? "−" : "+"}${money(Math.abs(amount), true)}`;

const TERMS: Record<string, string> = {
  "": "due on its payment terms",
  COD: "due on the day (COD)",
  EOM: "due at the end of the month",
};

/** The payment terms for the middle of a sentence. */
export function dueWords(termsLabel = ""): string {
  const known = Object.hasOwn(TERMS, termsLabel) ? TERMS[termsLabel] : undefined;
  if (known) return known;
  const [, days] = /^(\d+) days after end of month$/i.exec(termsLabel) ?? [];
  if (days) return `due ${days} days after the end of the month`;
  const words = termsLabel.charAt(0).toLowerCase() + termsLabel.slice(1);
  return /^due\b/.test(words) ? words : `due ${words}`;
}

interface InvoicePill {
  label: string;
  /** One of the theme's, or a colour of its own. */
  color: keyof Palette | `#${string}`;
}

const INVOICE_STATUSES: Record<Invoice["status"], (invoice: Invoice, now: Instant) => InvoicePill> = {
  draft: () => ({ label: "Draft", color: "muted" }),
  paid: () => ({ label: "Paid", color: "#059669" }),
  void: () => ({ label: "Cancelled", color: "faint" }),
  open: ({ overdueDays = 0, dueAt }, now) =>
    overdueDays > 0
      ? { label: `${counted(overdueDays, "day")} overdue`, color: "danger" }
      : { label: `Due ${day(dueAt, now)}`.trim(), color: "#D97706" },
};

export const invoicePill = (invoice: Invoice, now: Instant): InvoicePill =>
  (INVOICE_STATUSES[invoice.status] ?? INVOICE_STATUSES.open)(invoice, now);

/** What an invoice is, and how far. */
export function invoiceState({ kindLabel, status, reopened, wasTotal, issuedAt }: Invoice, now: Instant): string {
  const was = wasTotal === undefined ? "" : `, was ${money(wasTotal, true)}`;
  const draft = reopened ? `open to change${was}` : "not issued yet";
  return joined([kindLabel, status === "draft" ? draft : `issued ${day(issuedAt, now)}`.trim()]);
}

/** What there is to know of an invoice beside its figures, line by line. */
export function invoiceDetails(invoice: Invoice, now: Instant): string[] {
  const { status, termsLabel, customerPo, amountPaid, outstanding, overdueDays = 0, customerPage } = invoice;
  const { dueAt, paidAt, voidReason } = invoice;
  const isOpen = status === "open";
  const isOut = isOpen || status === "paid";
  return [
    isOpen && joined([termsLabel, customerPo && `PO ${customerPo}`]),
    isOpen && amountPaid > 0 && `${money(amountPaid, true)} paid · ${money(outstanding, true)} owing`,
    isOpen && !(amountPaid > 0) && overdueDays > 0 && dueAt && `Was due ${day(dueAt, now)}`,
    status === "paid" && paidAt && `Paid ${day(paidAt, now)}`,
    status === "void" && voidReason && `Reason: ${voidReason}`,
    isOut && customerPage && !customerPage.inXero && customerSeen(customerPage.link, now),
  ].flatMap((line) => line || []);
}

/** "$1,250.00 with GST". */
export const withGst = (amount: number, gst = 0): string => `${money(amount, true)}${gst ? " with GST" : ""}`;
