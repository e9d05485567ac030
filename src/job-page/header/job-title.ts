import { joined } from "@/words/joined";

/** What the screen is called: "JP1042 · Q0318". A quote has a number of its own where the business gives it one. */
export function jobTitle(code: string, quoteNumber: unknown): string {
  const isQuote = typeof quoteNumber === "string" && /^\d+$/.test(quoteNumber) && Number(quoteNumber) > 0;
  return joined([code, isQuote && `Q${quoteNumber}`]) || "Job";
}
