import { answers, mutation, optional, text } from "./call";

/** The customers' pages of quotes and invoices. */
export const documentLinksCalls = {
  /** The address of a quote's page, which is made with the first one that asks. */
  "documentLinks:quote": mutation({ quoteId: text }, answers<{ url: string }>()),
  "documentLinks:invoice": mutation({ invoiceId: text }, answers<{ url: string }>()),
  /** Whoever has the address sees that it is no longer good. */
  "documentLinks:turnOff": mutation({ quoteId: optional(text), invoiceId: optional(text) }),
};
