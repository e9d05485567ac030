import type { Instant } from "./time";

/** How invoices, payments and bills go to Xero. Accounts and taxes are codes of Xero's; empty is not set. */
interface XeroSyncSettings {
  /** "xero" where Xero makes and numbers the invoices. */
  invoicesIn?: string;
  /** "AUTHORISED" where they arrive approved. */
  invoiceStatus?: string;
  salesAccount?: string;
  taxType?: string;
  paymentAccount?: string;
  /** Arrived orders become draft bills. */
  bills?: boolean;
  purchaseAccount?: string;
  purchaseTaxType?: string;
  /** Invoices issued from then on go by themselves. */
  since?: Instant | string;
}

/** The business's link to its Xero organisation. */
export interface XeroStatus {
  /** Whether this server has Xero at all. */
  available: boolean;
  connected?: boolean;
  /** Xero has let the business into several organisations, and none is chosen yet. */
  choosing?: boolean;
  mayChange?: boolean;
  needsSignIn?: boolean;
  lastError?: string;
  organisation?: string;
  organisations?: { tenantId: string; name: string }[];
  invoicesSent?: number;
  lastReadAt?: Instant;
  connectedBy?: string;
  /** Invoices that Xero has refused, and why. */
  problems?: { invoiceId: string; reference: string; error: string; projectId: string }[];
  /** Invoices made in Xero that are on no job yet. */
  unmatched?: { xeroId: string; number?: string; customer?: string; reference?: string; total?: number }[];
  settings?: XeroSyncSettings;
}

/** What a sync has done: invoices and bills sent, payments read back, and what Xero has refused. */
export interface XeroSyncResult {
  sent: number;
  bills: number;
  changed: number;
  failed: number;
}

/** An account or tax of the business's in Xero. */
export interface XeroCode {
  code: string;
  name: string;
}

export interface XeroChoices {
  sales: XeroCode[];
  salesTax: XeroCode[];
  bank: XeroCode[];
  purchases: XeroCode[];
  purchaseTax: XeroCode[];
}
