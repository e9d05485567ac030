import type { Instant } from "./time";

/** One step on the way from the quote to the last payment. */
export interface BillingStep {
  key: string;
  label: string;
  state: "done" | "now" | "todo" | "skipped";
  note?: string;
}

/** Where the terms of a job's payments come from: the job, its customer, or else what is usual. */
export type PlanSource = "job" | "customer" | "usual";

/** What a job comes to since the customer accepted its quote. */
export interface SinceQuote {
  reference: string;
  total: number;
  acceptedAt?: Instant;
  acceptedName?: string;
  /** Negative when the job comes to less now. */
  difference: { subtotal: number; total: number };
  added: { name: string; total: number }[];
  removed: { name: string; total: number }[];
  changed: { name: string; from: number; to: number }[];
}

/** Where a job stands in billing. In dollars: a subtotal is before GST, a total with it where it is added. */
export interface BillingSummary {
  /** The user does invoices and payments. */
  mayInvoice: boolean;
  /** Anything but false means that it is added. */
  addsGst?: boolean;
  /** The invoice that isn't issued yet. */
  draft?: { _id: string; reference: string };
  /** A deposit that can be invoiced now. */
  deposit?: { percent: number; total: number };
  /** What the job's lines come to. */
  quoted: { subtotal: number };
  left: { subtotal: number; total: number };
  billed: { total: number };
  paid: number;
  /** The invoices bill that much more than the job comes to. */
  over?: { total: number };
  plan: { label: string; depositFrom: PlanSource; termsFrom: PlanSource };
  customer?: { name: string };
  sinceQuote?: SinceQuote;
  progress?: { steps: BillingStep[]; next: string };
}
