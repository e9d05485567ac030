import type { Instant } from "./time";

/** How customers pay, in the order offered. */
export const PAYMENT_METHODS = {
  bank: "Bank transfer",
  card: "Card",
  cash: "Cash",
  cheque: "Cheque",
  other: "Other",
} as const;
export type PaymentMethod = keyof typeof PAYMENT_METHODS;

/** Money that came in against an invoice. */
export interface Payment {
  _id: string;
  paidAt?: Instant;
  /** Dollars. */
  amount: number;
  methodLabel?: string;
  /** The payer's. */
  reference?: string;
  note?: string;
  /** "xero" when it was marked there. */
  source?: string;
  /** Why Xero didn't take it. */
  syncError?: string;
}
