import type { EmailForNewJob } from "@/records/email-files";
import {
  type MailboxKey,
  type MailReading,
  type MailSortingProgress,
  THREAD_SNOOZES,
  type ThreadDetail,
  type ThreadRow,
  type ThreadSnooze,
} from "../records/mail";
import { answers, type Check, flag, listOf, mutation, nullable, number, oneOf, optional, query, text } from "./call";

const mailbox: Check<MailboxKey> = (value): value is MailboxKey =>
  value === "mine" || value === "shared" || (typeof value === "string" && value.startsWith("user:"));

export const inboxCalls = {
  "inbox:listThreads": query(
    {
      mailbox,
      /** A view's key; left out, all of them. */
      view: optional(text),
      /** Left out, every conversation but the deleted ones. */
      state: optional(text),
      q: optional(text),
      limit: number,
    },
    answers<ThreadRow[]>(),
  ),
  "inbox:unreadByView": query({ mailbox }, answers<{ counts: Record<string, number> }>()),
  "inbox:getThread": query({ threadId: text }, answers<ThreadDetail | null>()),
  /** Null for one that isn't there, or not for this user. */
  "inbox:getThreadMeta": query({ threadId: text }, answers<{ subject: string } | null>()),
  "inbox:markRead": mutation({ threadId: text, read: flag }, answers<{ changed: boolean }>()),
  /** Changes the one that is named. */
  "inbox:setThreadState": mutation({
    threadId: text,
    state: optional(text),
    urgent: optional(flag),
    snoozedUntil: optional(nullable(oneOf(...(Object.keys(THREAD_SNOOZES) as ThreadSnooze[])))),
  }),
  /** `suggestDomain` when so many of one domain were marked that all of it could be. */
  "inbox:markSpam": mutation(
    { threadId: text, wholeDomain: optional(flag) },
    answers<{ suggestDomain: boolean; domain: string; markedAtDomain: number; sender: string }>(),
  ),
  "inbox:deleteThread": mutation({ threadId: text }),
  "inbox:restoreThread": mutation({ threadId: text }),
  /** Has old e-mails read and sorted, some at a time. */
  "inbox:readThreadNow": mutation({ threadId: text }, answers<{ read: number; left: number }>()),

  /** The conversations that may belong to a job, in the order to read them, and whether the mail reader works now. */
  "inbox:mailToReadForJob": query({ entityId: text }, answers<{ available: boolean; threadIds: string[] }>()),
  /** Reads at most 4 conversations. */
  "inbox:readMailForJob": query({ entityId: text, threadIds: listOf(text) }, answers<{ readings: MailReading[] }>()),
  "inbox:fileOnJob": mutation({ entityId: text, threadIds: listOf(text) }),

  /** What a conversation attaches and links to, and whom it is from. */
  "inbox:emailForNewJob": query({ threadId: text }, answers<EmailForNewJob>()),
  /** Fetches what it links to, as far as nobody is told of that. */
  "inbox:fetchEmailLinks": mutation({ threadId: text }),

  /** How far the server is with reading new mail for requests. */
  "inbox:mailSorting": query({}, answers<MailSortingProgress>()),
};
