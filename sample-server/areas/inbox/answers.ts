/*
 * Answers the mailbox's calls: lists and counts threads by view, opens one, matches mail to a job,
 * files it there and sends replies. For a job, `inbox:mailToReadForJob` picks the candidates,
 * `inbox:readMailForJob` judges a few at a time, and `inbox:fileOnJob` files those that it is
 * given. The judging is plain word matching in `wordsInCommon`, which serves both the picking and
 * the verdict.
 */
import type { MailReading } from "../../../src/records/mail";
import type { inboxCalls } from "../../../src/server-calls/inbox";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { matches } from "../../engine/search";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities, links } from "../entities/tables";
import { INBOX_VIEWS } from "../inbox-views";
import { asDetail, asRow } from "./as-sent";
import { fileOnJob } from "./filing";
import { newJobCalls } from "./for-new-job";
import { mailSorting } from "./mail-sorting";
import { isInInbox, mailIn, readThread, seenThread, seenThreads } from "./mailboxes";
import { withReply } from "./reply";
import type { StoredThread } from "./rows";
import { mailReader, threads } from "./tables";
import { inHistory, threadChanges } from "./thread-changes";

const AT_MOST = 4;

export const inboxAnswers: Answers<typeof inboxCalls> = {
  ...threadChanges,
  ...newJobCalls,
  "inbox:mailSorting": (_args, visit) => mailSorting(visit),

  "inbox:listThreads": ({ mailbox, view = "all", state, q = "", limit }, visit) => {
    // For `deleted` the flag alone decides. Any other state narrows the inbox, and no state takes
    // all of it.
    const isWanted = (thread: StoredThread) =>
      state === "deleted" ? thread.isDeleted : isInInbox(thread, visit) && (!state || thread.state === state);
    // The view is tested on the stored thread, the search on the row as sent. Sorting comes before
    // `slice`, so that the limit drops the oldest.
    return mailIn(mailbox, visit)
      .filter((thread) => isWanted(thread) && isInView(thread, view, visit))
      .map((thread) => asRow(thread, visit))
      .filter((row) => !q || matches(q, row.subject, row.summary, row.company, row.entity?.name, ...row.fromEmails))
      .sort((a, b) => b.lastMessageAt - a.lastMessageAt)
      .slice(0, limit);
  },

  "inbox:unreadByView": ({ mailbox }, visit) => {
    // A thread counts in each view that holds it, so the counts can add up to more than the unread
    // threads.
    const unread = mailIn(mailbox, visit).filter((thread) => thread.unread && isInInbox(thread, visit));
    return {
      counts: Object.fromEntries(
        INBOX_VIEWS.map(({ key, holds }) => [key, unread.filter((thread) => holds(thread, visit)).length]),
      ),
    };
  },

  "inbox:getThread": ({ threadId }, visit) => {
    const thread = seenThread(threadId, visit);
    return thread ? asDetail(thread, visit) : null;
  },

  "inbox:getThreadMeta": ({ threadId }, visit) => {
    const thread = seenThread(threadId, visit);
    return thread ? { subject: thread.subject } : null;
  },

  "inbox:mailToReadForJob": ({ entityId }, visit) => {
    const job = visit.get(entities, entityId);
    const around = contactsOf(job, visit);
    // Leaves out mail that is on a project already. The rest counts if it is filed on the job's
    // customer or people, or has a word in common with the job. `every` is true when no reader is
    // stored.
    return {
      available: visit.list(mailReader).every(({ works }) => works),
      threadIds: seenThreads(visit)
        .filter(({ filedOn }) => !filedOn.some((id) => visit.see(entities, id)?.kind === "project"))
        .filter((thread) => thread.filedOn.some((id) => around.includes(id)) || wordsInCommon(thread, job).length > 0)
        .sort((a, b) => b.lastMessageAt - a.lastMessageAt)
        .map(({ _id }) => _id),
    };
  },

  "inbox:readMailForJob": ({ entityId, threadIds }, visit) => {
    const job = visit.get(entities, entityId);
    if (threadIds.length > AT_MOST) throw new Refusal(400, `Zovri reads ${AT_MOST} conversations at a time.`);
    return { readings: threadIds.map((id) => reading(readThread(id, visit), job)) };
  },

  "inbox:fileOnJob": ({ entityId, threadIds }, visit) => {
    const job = visit.get(entities, entityId);
    // Threads that are on the job already are dropped, and if none are left, the call ends without
    // a change.
    const toFile = threadIds.map((id) => readThread(id, visit)).filter(({ filedOn }) => !filedOn.includes(entityId));
    if (!toFile.length) return;
    const subjects = toFile.map(({ subject }) => `“${subject}”`).join(", ");
    const summary = `Filed the email ${subjects} on ${job.name}`;
    visit.change({ entityId, summary, kind: "message" }, (records) => {
      for (const { _id } of toFile) fileOnJob(records, visit, _id, entityId);
    });
  },

  /** Sends a reply to whoever wrote last. */
  "POST /api/inbox/reply": async (visit, request) => {
    const { threadId, body } = await request.json();
    const thread = readThread(String(threadId), visit);
    // The request's JSON has no checked type, so the body may be missing or something other than a
    // string.
    if (typeof body !== "string" || !body.trim()) throw new Refusal(422, "Write something first.");
    visit.change({ summary: `Answered ${inHistory(thread, visit)}`, kind: "message" }, ({ patch }) =>
      patch(threads, thread._id, withReply(thread, body, visit)),
    );
    return Response.json({ ok: true });
  },
};

/**
 * An unknown view holds nothing.
 */
const isInView = (thread: StoredThread, key: string, visit: Visit) =>
  INBOX_VIEWS.find((view) => view.key === key)?.holds(thread, visit) ?? false;

/** The job's customer and its people. */
const contactsOf = ({ _id, parentId = "" }: StoredEntity, { list }: Visit): string[] => [
  parentId,
  ...list(links, { toId: _id }).map(({ fromId }) => fromId),
];

/** What the sample business takes for understanding: the job's number, and the longer words of its name. Streets are many. */
function wordsInCommon({ subject, summary = "" }: StoredThread, { name, number }: StoredEntity): string[] {
  const text = `${subject} ${summary}`.toLowerCase();
  // “Harbour Street Festival” gives “harbour” and “festival”. Words of fewer than six letters are
  // passed over.
  const telling = name.toLowerCase().match(/\b(?!street\b)\p{L}{6,}/gu) ?? [];
  // Finds parts of words too: “banner” is found in “banners”.
  return [...(number ? [String(number)] : []), ...telling].filter((word) => text.includes(word));
}

function reading(thread: StoredThread, job: StoredEntity): MailReading {
  const { _id: threadId, subject, summary } = thread;
  const words = wordsInCommon(thread, job);
  // One word in common makes the verdict “this”, and two or more make it likely: for job 1042,
  // “Harbour Street Festival”, the subject “1042: festival flags” has two.
  return { threadId, subject, summary, verdict: words.length ? "this" : "other", likely: words.length > 1 };
}
