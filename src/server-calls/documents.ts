import type { PreparedRecipients, ReplyChoice } from "@/records/paper-mail";
import type { BusinessTax } from "@/records/tax";
import { answers, oneOf, optional, query, text } from "./call";

/** What quotes, invoices and job sheets say, and how they look. */
export const documentsCalls = {
  "documents:tax": query({}, answers<BusinessTax>()),
  /** The customer's e-mails about a job that a paper's can answer. */
  "documents:replyChoices": query({ jobId: text }, answers<ReplyChoice[]>()),
  /** Who a paper goes to when it answers another e-mail, and whom it greets. */
  "documents:replyTo": query(
    { jobId: text, kind: oneOf("quote", "invoice"), invoiceId: optional(text), messageId: text },
    answers<PreparedRecipients & { greet?: string }>(),
  ),
};
