/*
 * Answers the calls that change an email thread: its read mark, state, urgency, snoozing, spam
 * mark, deletion and sorting. Each call first gets the thread through readThread, then writes.
 * Read marks and sorting go through visit.quietly without a summary, and the rest through
 * visit.change with a line for the history. Those lines must not name a private email, its sender
 * or its domain.
 */
import { subjectWords } from "../../../src/records/mail";
import { threadState } from "../../../src/records/status-words";
import type { inboxCalls } from "../../../src/server-calls/inbox";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { BACK_AT } from "../put-off";
import { isPrivate, readThread } from "./mailboxes";
import type { StoredThread } from "./rows";
import { threads } from "./tables";

/** So many people of one domain marked as spam, and all of it may go. */
const MANY_AT_DOMAIN = 2;
const READ_AT_ONCE = 100;

export const threadChanges = {
  "inbox:markRead": ({ threadId, read }, visit) => {
    const { unread = false } = readThread(threadId, visit);
    visit.quietly(({ patch }) => patch(threads, threadId, { unread: !read }));
    // True only if the mark really flips: an unread thread marked read, or a read one marked
    // unread.
    return { changed: unread === read };
  },

  "inbox:setThreadState": ({ threadId, state, urgent, snoozedUntil }, visit) => {
    const thread = readThread(threadId, visit);
    // The three members are handled one by one, and undefined leaves a member alone, so a single
    // call can write up to three lines of history.
    if (state !== undefined) {
      const row = threadState(state);
      if (!row) throw new Refusal(422, `There is no state "${state}".`);
      change(visit, thread, `Set ${inHistory(thread, visit)} to ${row.label}`, {
        state: row.key,
        ...(row.key === "done" && { urgent: undefined }),
      });
    }
    // Urgent and done exclude each other: setting done clears urgent, and marking a done thread
    // urgent sends it back to waiting_on_us.
    if (urgent !== undefined)
      change(visit, thread, `Marked ${inHistory(thread, visit)} ${urgent ? "urgent" : "not urgent"}`, {
        urgent,
        ...(urgent && thread.state === "done" && { state: "waiting_on_us" }),
      });
    // An empty value other than undefined wakes the thread. Otherwise it is a key of BACK_AT,
    // which reckons the time from visit.now.
    if (snoozedUntil !== undefined)
      change(visit, thread, `${snoozedUntil ? "Snoozed" : "Woke"} ${inHistory(thread, visit)}`, {
        snoozedUntil: snoozedUntil ? BACK_AT[snoozedUntil](visit.now).getTime() : undefined,
      });
  },

  "inbox:markSpam": ({ threadId, wholeDomain = false }, visit) => {
    const thread = readThread(threadId, visit);
    const sender = senderOf(thread);
    const domain = domainOf(sender);
    // Has to come before the marking, or all threads without an inbound message would match as one
    // sender.
    if (!sender) throw new Refusal(422, "Nobody has written this email.");
    const isFrom = (one: StoredThread) => (wholeDomain ? domainOf(senderOf(one)) === domain : senderOf(one) === sender);
    const summary = `Marked ${isPrivate(thread, visit) ? "a sender" : wholeDomain ? domain : sender} as spam`;
    visit.change({ summary, kind: "message" }, ({ list, patch }) => {
      for (const { _id } of list(threads).filter(isFrom)) patch(threads, _id, { isSpam: true });
    });
    // Counted after the change, so the sender just marked is included. The set counts addresses,
    // not threads: two threads from one address make 1, and a second address at the same domain
    // makes 2, which brings the suggestion.
    const marked = visit.list(threads).filter((one) => one.isSpam && domainOf(senderOf(one)) === domain);
    const markedAtDomain = new Set(marked.map(senderOf)).size;
    return { suggestDomain: !wholeDomain && markedAtDomain >= MANY_AT_DOMAIN, domain, markedAtDomain, sender };
  },

  "inbox:deleteThread": ({ threadId }, visit) => {
    // Sets only a flag and keeps the row, which inbox:restoreThread relies on.
    const thread = readThread(threadId, visit);
    change(visit, thread, `Deleted ${inHistory(thread, visit)}`, { isDeleted: true });
  },

  "inbox:restoreThread": ({ threadId }, visit) => {
    const thread = readThread(threadId, visit);
    change(visit, thread, `Brought back ${inHistory(thread, visit)}`, { isDeleted: undefined });
  },

  "inbox:readThreadNow": ({ threadId }, visit) => {
    const { notSorted = 0 } = readThread(threadId, visit);
    // With 250 not sorted, one call reads 100 and leaves 150, so the caller has to repeat it until
    // left is 0.
    const read = Math.min(notSorted, READ_AT_ONCE);
    visit.quietly(({ patch }) => patch(threads, threadId, { notSorted: notSorted - read }));
    return { read, left: notSorted - read };
  },
} satisfies Partial<Answers<typeof inboxCalls>>;

export const named = ({ subject }: StoredThread) => `the email “${subjectWords(subject)}”`;

/** Everybody reads the history, so what is private has no name there. */
export const inHistory = (thread: StoredThread, visit: Visit): string =>
  isPrivate(thread, visit) ? "an email" : named(thread);

const senderOf = ({ messages }: StoredThread): string =>
  messages.findLast(({ direction }) => direction === "inbound")?.from.email ?? "";

const domainOf = (email: string): string => email.split("@").at(-1) ?? "";

function change(visit: Visit, { _id }: StoredThread, summary: string, members: Partial<StoredThread>): void {
  visit.change({ summary, kind: "message" }, ({ patch }) => patch(threads, _id, members));
}
