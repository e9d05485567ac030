import type { JobCandidate } from "../../../src/records/job-candidates";
import type { ProposalLine } from "../../../src/records/job-proposals";
import type { MailAttachment } from "../../../src/records/mail";

/** A piece of work that somebody asks for. When neither an e-mail nor a table says it, nothing backs it. */
export interface AskedLine extends Omit<ProposalLine, "cite"> {
  /** The e-mail's sentence. */
  said?: string;
  /** The row of the attached table, its cells separated by " | ". */
  row?: string;
  /** What the reading makes of the quantity, where it gets that wrong. */
  misread?: number;
}

/** What somebody asks for, and the table that came with it. */
export interface Order {
  lines: AskedLine[];
  table?: { file: string; at: string; head: string };
  /** What else is attached. */
  files?: MailAttachment[];
}

/** A request as the business keeps it. What hangs on the day or on who looks is worked out when it is sent. */
export interface StoredRequest extends Omit<JobCandidate, "draft" | "mailVisible" | "mailboxOwner" | "neededSoon"> {
  /** Whose mailbox it came into, or "shared". */
  mailbox?: string;
  facts?: NonNullable<JobCandidate["draft"]>["facts"];
  order: Order;
}
