import type { Numbering } from "@/records/numbering";
import { answers, mutation, nullable, number, oneOf, optional, query, text } from "./call";

/** The numbers of jobs, quotes and invoices. */
export const numbersCalls = {
  /** The job that a number, a job's code or a link from its sheet names. */
  "numbers:find": query({ text }, answers<{ entityId: string } | null>()),
  "numbers:peek": query({}, answers<Numbering>()),
  /** One setting at a time. Null starts again from where the business is. */
  "numbers:setNumbering": mutation({
    quotes: optional(oneOf("job", "own")),
    invoices: optional(oneOf("job", "own")),
    nextQuote: optional(nullable(number)),
    nextInvoice: optional(nullable(number)),
  }),
  /** The next job's number; it can't be lower than one that a job has. */
  "numbers:setNext": mutation({ next: nullable(number) }),
};
