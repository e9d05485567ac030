import type { DocumentLinkViews } from "./paper-mail";
import type { Instant } from "./time";

export type QuoteStatus = "draft" | "sent" | "accepted" | "declined" | "superseded";

/** A job's quote, with the figures that it was made with. */
export interface Quote {
  _id: string;
  /** Its number as printed. */
  reference: string;
  status: QuoteStatus;
  /** Dollars, with GST where there is any. */
  total: number;
  gst?: number;
  /** When it went; for a draft, when it was made. */
  sentAt: Instant;
  sentTo?: string;
  /** Its prices hold until then. */
  validUntil?: Instant;
  expired?: boolean;
  /** The deposit that it asks for. */
  depositPercent?: number;
  termsLabel?: string;
  /** "portal" when the customer accepted it there themselves. */
  acceptedVia?: string;
  acceptedAt?: Instant;
  acceptedName?: string;
  /** The customer's order number. */
  acceptedPo?: string;
  declineReason?: string;
  /** The customer's page of it, while that is on. */
  link?: DocumentLinkViews;
}

/** A job's quotes, and how the job stands to the latest. */
export interface QuotesForJob {
  /** The newest first. */
  quotes: Quote[];
  /** The job's figures differ from the latest quote's. */
  changedSinceSent?: boolean;
  changes?: QuoteChange[];
  unpricedLines?: UnpricedLine[];
}

/** A difference between the job and its latest quote, in words. */
export interface QuoteChange {
  text: string;
}

/** A line without a price, with what AI prices would charge for it. */
export interface UnpricedLine {
  id: string;
  ai?: number;
}

/** Something to look at before a quote goes. */
export interface QuoteCheck {
  say: string;
}

/** What marking a quote as sent came to. */
export interface QuoteSent {
  quoteId: string;
  reference: string;
  total: number;
  validUntil?: Instant;
  /** Nothing had changed, so it is the same quote as before. */
  again?: boolean;
}

/** What became of a quote's e-mail. */
export interface QuoteEmailed {
  reference: string;
  to: string[];
  cc?: string[];
  from: string;
  /** It answered the customer's e-mail. */
  replied?: boolean;
  /** The e-mail to answer wasn't in the mailbox, so it went as a new one. */
  replyMissed?: boolean;
}

export interface QuoteAccepted {
  reference: string;
  /** The invoice that was drafted for the deposit. */
  deposit?: { total: number };
}

/** Somebody who waits for a quote. */
export interface OwedQuote {
  kind: "job" | "request";
  id: string;
  name: string;
  customer?: string;
  askedAt: Instant;
  chased?: boolean;
}
