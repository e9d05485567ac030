import type { CardPayments, DocumentLayouts, JobSheetSetting } from "@/records/document-settings";
import type { PreparedRecipients, ReplyChoice } from "@/records/paper-mail";
import type { BusinessTax } from "@/records/tax";
import { answers, flag, listOf, mutation, nullable, oneOf, optional, query, text } from "./call";

/** What quotes, invoices and job sheets say, and how they look. */
export const documentsCalls = {
  "documents:tax": query({}, answers<BusinessTax>()),
  /** One setting at a time. */
  "documents:setTax": mutation({ country: optional(text), gstRegistered: optional(flag) }),
  "documents:layouts": query({}, answers<DocumentLayouts>()),
  /** Null for the standard design. */
  "documents:setLayout": mutation({ kind: oneOf("quote", "invoice"), layoutId: nullable(text) }),
  "documents:cards": query({}, answers<CardPayments>()),
  /** One setting at a time. */
  "documents:setCards": mutation({
    acceptsCards: optional(flag),
    brands: optional(listOf(text)),
    note: optional(nullable(text)),
  }),
  "documents:jobSheet": query({}, answers<JobSheetSetting>()),
  "documents:setJobSheet": mutation({ scanCode: flag }),
  /** The customer's e-mails about a job that a paper's can answer. */
  "documents:replyChoices": query({ jobId: text }, answers<ReplyChoice[]>()),
  /** Who a paper goes to when it answers another e-mail, and whom it greets. */
  "documents:replyTo": query(
    { jobId: text, kind: oneOf("quote", "invoice"), invoiceId: optional(text), messageId: text },
    answers<PreparedRecipients & { greet?: string }>(),
  ),
};
