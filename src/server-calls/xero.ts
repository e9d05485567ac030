import type { XeroChoices, XeroStatus, XeroSyncResult } from "@/records/xero";
import { answers, flag, mutation, optional, query, text } from "./call";

/** The link to the business's accounts. */
export const xeroCalls = {
  "xero:status": query({}, answers<XeroStatus>()),
  /** The accounts and taxes that there are in Xero. */
  "xero:choices": query({}, answers<XeroChoices>()),
  /** One setting at a time. */
  "xero:saveSettings": mutation({
    invoicesIn: optional(text),
    invoiceStatus: optional(text),
    salesAccount: optional(text),
    taxType: optional(text),
    paymentAccount: optional(text),
    bills: optional(flag),
    purchaseAccount: optional(text),
    purchaseTaxType: optional(text),
  }),
  "xero:chooseOrganisation": mutation({ tenantId: text }, answers<{ name: string }>()),
  "xero:syncNow": mutation({}, answers<XeroSyncResult>()),
  "xero:disconnect": mutation({}),
  /** Puts an invoice there that Xero has refused, or doesn't have. */
  "xero:sendInvoice": mutation({ invoiceId: text }, answers<{ reference: string }>()),
  /** Puts an order there as a draft bill. */
  "xero:sendPurchase": mutation({ purchaseId: text }),
};
