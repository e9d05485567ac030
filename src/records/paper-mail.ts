import type { Instant } from "./time";

/** Somebody whom a paper's e-mail goes to. */
export interface MailRecipient {
  email: string;
  name?: string;
  company?: string;
  /** The address was used with this job or customer before. */
  known?: boolean;
  /** "Not at Brightwater", when the address isn't the customer's. */
  outside?: string;
}

/** The customer's own addresses and mail domains, in lower case. */
export interface TheirAddresses {
  name: string;
  addresses: string[];
  domains: string[];
}

/** An e-mail of the customer's that a paper's can answer. */
export interface ReplyChoice {
  messageId: string;
  from?: { name?: string; email?: string };
  at?: Instant;
  subject?: string;
  snippet?: string;
}

/** The one that it answers. */
export interface ReplyTarget {
  messageId: string;
  from?: string;
  at?: Instant;
  subject?: string;
}

/** An address that the user can send from. */
export interface MailSender {
  /** "zovri" for the business's own address, "gmail" or "outlook" for the user's mailbox. */
  key: string;
  /** "ready", or "reconnect" when its account has to be connected again. */
  state: string;
  address: string;
  /** Drafts can be put into it. */
  drafts?: boolean;
}

/** Where the people of a paper's e-mail come from. */
interface RecipientsFrom {
  /** "thread" for everyone on the customer's latest e-mail, "contact" for the job's contact. */
  kind: string;
  who?: string;
  at?: Instant;
}

/** Who a paper's e-mail goes to, as the server prepares it. */
export interface PreparedRecipients {
  /** Plain addresses, where there are no `people`. */
  to?: string[];
  cc?: string[];
  people?: { to: MailRecipient[]; cc: MailRecipient[] };
  /** The business's own people, who get a copy of every such e-mail. */
  copies?: MailRecipient[];
  /** Addresses that were used with this job or customer before. */
  known?: string[];
  /** Others to add. */
  more?: MailRecipient[];
  /** They were on the customer's e-mail, but their address isn't the customer's. */
  leftOff?: MailRecipient[];
  /** The job's contact alone. */
  contactOnly?: MailRecipient[];
  theirs?: TheirAddresses;
  recipientsFrom?: RecipientsFrom;
  replyTo?: ReplyTarget;
  replySubject?: string;
}

/** The e-mail of a quote, an invoice or an order as the server prepares it. */
export interface EmailPreview extends PreparedRecipients {
  replyChoices?: ReplyChoice[];
  subject: string;
  body: string;
  senders?: MailSender[];
  /** The key of the one that is suggested. */
  sender?: string;
  /** Only whether the user has one matters. */
  signature?: string;
  signatureHtml?: string;
  /** The name of the paper's PDF. */
  attachment?: string;
  from?: string;
}

/** Whom a draft in the user's mailbox is addressed to. */
export interface DraftResult {
  to?: string;
  cc?: string[];
}

/** The customer's own page of a quote or invoice, and how often they have opened it. */
export interface DocumentLinkViews {
  views?: number;
  lastSeenAt?: Instant;
}
