import { cleanCountry, countryName } from "./countries";

/** Goods and services tax in Australia. */
const AUSTRALIAN_GST = 0.1;

const DEFAULT_COUNTRY = "AU";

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

/** What a business has said of itself; it may be anything. */
interface TaxSettings {
  country?: unknown;
  gstRegistered?: unknown;
}

/** The one rule for GST: only a business in Australia that hasn't said it isn't registered adds it. */
export function businessTax(settings: unknown): Omit<BusinessTax, "says"> & { countrySaid: boolean; rate: number } {
  const { country: said, gstRegistered }: TaxSettings = (typeof settings === "object" && settings) || {};
  const known = cleanCountry(said);
  const country = known ?? DEFAULT_COUNTRY;
  const isRegistered = country === DEFAULT_COUNTRY && gstRegistered !== false;
  return {
    country,
    countryName: countryName(country),
    countrySaid: known !== undefined,
    gstRegistered: isRegistered,
    chargesGst: isRegistered,
    rate: isRegistered ? AUSTRALIAN_GST : 0,
  };
}

/** Whether a business with these settings adds GST to its papers, and how much of each dollar. */
export const chargesGst = (settings: unknown): boolean => businessTax(settings).chargesGst;
export const gstRateFor = (settings: unknown): number => businessTax(settings).rate;

/** Papers add GST unless they say that they don't. */
export const paperAddsGst = (paper?: { addsGst?: boolean } | null): boolean => paper?.addsGst !== false;

/** What the settings mean for the owner. */
export function gstSays({ country, gstRegistered }: Pick<BusinessTax, "country" | "gstRegistered">): string {
  if (country !== DEFAULT_COUNTRY)
    return "No GST is added to your quotes, invoices or order pages: Zovri adds GST only for businesses in Australia.";
  return gstRegistered
    ? "Quotes, invoices and order pages add 10% GST, and invoices are tax invoices."
    : "No GST is added, and invoices aren't called tax invoices.";
}
