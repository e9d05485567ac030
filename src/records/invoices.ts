import type { DocumentLinkViews } from "./paper-mail";
import type { Payment } from "./payments";
import type { Instant } from "./time";

/** A deposit, or everything that is still to bill. */
export type InvoiceKind = "deposit" | "final";

export interface InvoiceLine {
  description: string;
  quantity?: number;
  /** Dollars ex GST. */
  totalExTax: number;
}

/** An invoice's state in Xero. */
export interface XeroSync {
  state: "off" | "synced" | "waiting" | "before" | "failed";
  /** Xero's own word for it: "DRAFT", "VOIDED". */
  status?: string;
  /** The invoice there. */
  url?: string;
  /** Why Xero refused it. */
  error?: string;
}

/** An invoice of a job. Money is in dollars; the total has GST where it is added. */
export interface Invoice {
  _id: string;
  /** Its number as printed. */
  reference: string;
  kind: InvoiceKind;
  kindLabel?: string;
  status: "draft" | "open" | "paid" | "void";
  /** A draft that was issued before. */
  reopened?: boolean;
  /** What a reopened one came to when it was issued. */
  wasTotal?: number;
  total: number;
  gst?: number;
  termsLabel?: string;
  customerPo?: string;
  amountPaid: number;
  outstanding: number;
  overdueDays?: number;
  dueAt?: Instant;
  issuedAt?: Instant;
  paidAt?: Instant;
  voidReason?: string;
  /** There when invoices have a page for the customer. */
  customerPage?: { inXero: boolean; link?: DocumentLinkViews };
  lines: InvoiceLine[];
  payments: Payment[];
  xero?: XeroSync;
  /** It is changed there only. */
  madeInXero?: boolean;
}
