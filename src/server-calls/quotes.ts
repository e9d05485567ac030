import type { EmailPreview, MailSender } from "@/records/paper-mail";
import type { OwedQuote, QuoteAccepted, QuoteCheck, QuoteEmailed, QuoteSent, QuotesForJob } from "@/records/quotes";
import { answers, flag, mutation, optional, query, text } from "./call";
import { paperMail } from "./paper-mail";

export const quotesCalls = {
  "quotes:forProject": query({ projectId: text }, answers<QuotesForJob>()),
  /** What to look at before a job's quote goes. */
  "quotes:checks": query({ jobId: text }, answers<{ checks: QuoteCheck[] }>()),
  /** Jobs and requests that wait for a quote, the longest first. */
  "quotes:owed": query({}, answers<OwedQuote[]>()),
  /** What this person can send papers from. */
  "quotes:sendFrom": query({}, answers<{ senders: MailSender[] }>()),
  "quotes:emailPreview": query({ jobId: text }, answers<EmailPreview>()),
  /**
   * Marks the quote as sent, with the job's figures as they are now; nothing goes to the customer. Lines with "no price"
   * are refused, unless the user says that they may be there.
   */
  "quotes:send": mutation({ projectId: text, unpricedOk: optional(flag) }, answers<QuoteSent>()),
  /** Sends the quote to the customer, and marks it as sent once it has gone. Refuses as `quotes:send` does. */
  "quotes:sendEmail": mutation({ jobId: text, ...paperMail, unpricedOk: optional(flag) }, answers<QuoteEmailed>()),
  /** For when the customer has said yes by phone or e-mail. */
  "quotes:accept": mutation({ quoteId: text, name: optional(text), po: optional(text) }, answers<QuoteAccepted>()),
  "quotes:decline": mutation({ quoteId: text, reason: optional(text) }),
};
