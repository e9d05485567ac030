/** The business's tax settings, as its quotes and invoices follow them. */
export interface BusinessTax {
  /** Its code. */
  country: string;
  countryName: string;
  gstRegistered: boolean;
  /** Quotes, invoices and order pages add GST. */
  chargesGst: boolean;
  /** What the settings mean, in a sentence. */
  says: string;
}
