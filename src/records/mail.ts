import type { Entity } from "./entities";
import type { ThreadState } from "./status-words";
import type { Instant } from "./time";

/** One e-mail conversation. */
export interface MailThread {
  _id: string;
  subject?: string;
  summary?: string;
  /** Whose move it is, or "deleted" when it was taken out of the inbox. */
  state: ThreadState["key"] | "deleted";
  /** The server's mark; when it is there, it decides alone. */
  urgent?: boolean;
  urgency?: number;
  /** Out of the inbox until then. */
  snoozedUntil?: Instant;
  /** Everybody on it. */
  participantEmails: string[];
  lastMessageAt: Instant;
  lastInboundAt?: Instant;
}

/** A conversation as the inbox lists it. */
export interface ThreadRow extends MailThread {
  unread?: boolean;
  /** Newsletters and the like. */
  isBulk?: boolean;
  awaitingOurReply?: boolean;
  /** Who is on the other side, in words. */
  company?: string;
  fromEmails: string[];
  /** What it is filed on. */
  entity?: { kind: string; name: string };
  messageCount: number;
}

export interface MailAddress {
  name?: string;
  email?: string;
}

export interface MailAttachment {
  /** Missing until the server has fetched it. */
  driveFileId?: string;
  name?: string;
  size?: number;
  mimeType?: string;
  /** Only whether it is there matters: the stored file has a thumbnail. */
  thumbnailUrl?: string;
  deleted?: boolean;
}

export interface MailMessage {
  _id: string;
  direction: "inbound" | "outbound";
  from: MailAddress;
  to?: (string | MailAddress)[];
  cc?: (string | MailAddress)[];
  subject?: string;
  sentAt: Instant;
  /** The assistant wrote it. */
  sentByAgent?: boolean;
  body?: string;
  bodyHtml?: string;
  snippet?: string;
  attachments?: MailAttachment[];
  /** There are some, though they may not be listed yet. */
  hasAttachments?: boolean;
  attachmentsFetchedAt?: Instant;
  externalId?: string;
  provider?: string;
}

/** Somebody on a conversation who is among the contacts. */
export interface ThreadPerson {
  _id: string;
  name: string;
  email?: string;
  /** One of the business's own people. */
  isInternal?: boolean;
}

/** A conversation with everything in it. */
export interface ThreadDetail {
  thread: MailThread;
  /** Oldest first. */
  messages: MailMessage[];
  entity?: Entity;
  people?: ThreadPerson[];
  /** How many of its e-mails were too old to be read and sorted. */
  notSorted?: number;
  /** The mailbox that a reply goes out from. */
  replyFrom?: { own: boolean; email: string; ownerName: string };
}

/** One of the inbox's own ways of sorting. */
export interface InboxView {
  key: string;
  label: string;
  order: number;
  archived?: boolean;
}

/** Somebody whose mailbox the user may read. */
export interface MailDelegate {
  userId: string;
  name?: string;
}

/** An account of the business at another service. */
export interface MailConnection {
  /** "revoked" once it is no longer connected. */
  status: string;
  /** "mail" among them when it brings mail. */
  capabilities: string[];
  userId?: string;
  accountEmail: string;
}

/** The user's own, the team's, or somebody else's by their id. */
export type MailboxKey = "mine" | "shared" | `user:${string}`;

/** What a conversation can be put off to; the server turns it into a time. */
export const THREAD_SNOOZES = {
  "1h": "Snooze for 1 hour",
  tomorrow: "Snooze till tomorrow, 9 am",
  next_monday: "Snooze till next Monday, 9 am",
} as const;
export type ThreadSnooze = keyof typeof THREAD_SNOOZES;

const URGENT_FROM = 70;

export const isUrgent = ({ urgent, urgency = 0, state }: MailThread): boolean =>
  urgent ?? (urgency > URGENT_FROM && state !== "done");

/** What the server's mail reader makes of a conversation that may belong to a job. */
export interface MailReading {
  threadId: string;
  subject: string;
  /** "this" when it is about the job. */
  verdict: string;
  likely: boolean;
  summary?: string;
}

/** How many new e-mails the server still has to read for requests, and how many of them it has read. */
export interface MailSortingProgress {
  toRead?: number;
  read?: number;
}

/** Some e-mails come without one. */
export const subjectWords = (subject?: string | null): string => subject?.trim() || "(no subject)";
