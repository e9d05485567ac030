import type { ThreadSummary } from "../../../src/records/entities";
import type { MailMessage, ThreadRow } from "../../../src/records/mail";
import type { ThreadState } from "../../../src/records/status-words";

/** An e-mail conversation, with the records that it is filed on. */
export interface StoredThread
  extends ThreadSummary,
    Pick<ThreadRow, "urgent" | "urgency" | "snoozedUntil" | "isBulk" | "unread"> {
  /** Whose mail it is: a member of staff's, or "shared" for what came to the team's address. */
  mailbox: string;
  state: ThreadState["key"];
  filedOn: string[];
  /** Who has taken it off its job. They read it on, to file it on the right one. */
  takenOffBy?: string;
  /** Oldest first. */
  messages: MailMessage[];
  isDeleted?: boolean;
  isSpam?: boolean;
  /** How many of its e-mails were too old to be read and sorted. */
  notSorted?: number;
}
