import type { Invoice } from "../../../src/records/invoices";
import type { Payment, PaymentMethod } from "../../../src/records/payments";
import type { Row } from "../../engine/table";
import type { Cents } from "../pricing/cents";
import type { PricedLines } from "../pricing/papers";

type Follows =
  | "_id"
  | "kindLabel"
  | "status"
  | "wasTotal"
  | "total"
  | "gst"
  | "amountPaid"
  | "outstanding"
  | "overdueDays"
  | "paidAt"
  | "customerPage"
  | "lines"
  | "payments";

/** An invoice as it is kept; what it comes to and what is paid of it follows from its lines and payments. */
export interface StoredInvoice extends Row, Omit<Invoice, Follows>, PricedLines {
  projectId: string;
  status: "draft" | "open" | "void";
  /** What a reopened one came to when it was issued. */
  was?: Cents;
}

export interface StoredPayment extends Row, Omit<Payment, "_id" | "amount" | "methodLabel"> {
  invoiceId: string;
  amount: Cents;
  method: PaymentMethod;
}
