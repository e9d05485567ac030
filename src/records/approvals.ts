import type { MailAddress } from "./mail";
import type { Instant } from "./time";

/** What the assistant has drafted, and does only once somebody says yes. */
export interface Approval {
  _id: string;
  /** A key of `APPROVAL_KINDS`, or of one yet to come. */
  kind: string;
  /** One line about it, in the server's words. */
  summary: string;
  /** How many earlier drafts it replaces. */
  supersedes?: number;
  _creationTime: Instant;
  payload?: ApprovalPayload;
}

export interface ApprovalPayload {
  /** The words of the message; they can be changed before it goes. */
  body?: string;
  /** Addresses, or numbers for a text message. */
  to?: string[];
  cc?: string[];
  subject?: string;
  /** The conversation that it answers, and the message there. */
  threadId?: string;
  replyToMessageId?: string;
  replyToExternalId?: string;
  /** Who is behind the addresses. */
  people?: { to?: MailAddress[]; cc?: MailAddress[] };
  /** Those of the business's own staff who get a copy. */
  copies?: MailAddress[];
  from?: string;
  /** The name of the document that goes along. */
  attachment?: string;
  /** What happens after it has gone. */
  then?: string;
  /** Of an event in the calendar. */
  title?: string;
  startIso?: string;
  endIso?: string;
  location?: string;
  description?: string;
  attendees?: string[];
}

/** Paperwork is an e-mail that carries a quote, an invoice or an order. */
type ApprovalGroup = "email" | "paperwork" | "text" | "event" | "other";

const APPROVAL_KINDS: Record<string, { label: string; group: ApprovalGroup }> = {
  send_email: { label: "Email", group: "email" },
  send_sms: { label: "Text message", group: "text" },
  create_calendar_event: { label: "Calendar invite", group: "event" },
  delete_calendar_event: { label: "Remove an event", group: "other" },
  create_spreadsheet: { label: "Spreadsheet", group: "other" },
  send_quote_email: { label: "Quote", group: "paperwork" },
  send_invoice_email: { label: "Invoice", group: "paperwork" },
  send_purchase_email: { label: "Purchase order", group: "paperwork" },
};

/** A kind that the app doesn't know has no label. */
export const approvalKind = (kind: string): { label?: string; group: ApprovalGroup } =>
  (Object.hasOwn(APPROVAL_KINDS, kind) && APPROVAL_KINDS[kind]) || { group: "other" };
