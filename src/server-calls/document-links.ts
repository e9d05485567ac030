/** The customers' pages of quotes and invoices. */
export const documentLinksCalls = {};
