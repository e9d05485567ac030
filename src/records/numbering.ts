/** How the business numbers its papers, and which numbers come next. */
export interface Numbering {
  /** "own" when quotes have numbers of their own; anything else means the job's. */
  quotes?: "job" | "own";
  invoices?: "job" | "own";
  /** The next job's. */
  number: number;
  nextQuote?: number;
  nextInvoice?: number;
}
