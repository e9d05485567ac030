/*
 * Decides which conversations somebody may read, and lists and counts them on that basis.
 * mailboxesOf is the root of it: mailIn refuses a mailbox that isn't in it, and the counts and
 * needsReply go by it. isSeen widens it by threads on a job and by those that the user has taken
 * off one. seenThreads, seenThread and readThread apply isSeen, so other code gets the rule by
 * reading through them.
 */
import type { FeedCounts } from "../../../src/records/access";
import type { NeedsReplyEntry } from "../../../src/records/home-reports";
import type { MailboxKey } from "../../../src/records/mail";
import type { Counts } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { mailLeaves } from "../mail-delegates/tables";
import { mayOpen } from "../orgs/roles";
import type { StoredThread } from "./rows";
import { readsSharedMail, threads } from "./tables";

/** The mailboxes that somebody reads in their inbox, as `StoredThread` names them. */
const mailboxesOf = (visit: Visit): string[] => [
  ...(mayOpen(visit.role, "inbox") ? [visit.staff._id, ...othersOf(visit)] : []),
  ...(readsSharedMail(visit.role) ? ["shared"] : []),
];

const othersOf = ({ list, staff }: Visit) => list(mailLeaves, { readerId: staff._id }).map(({ ownerId }) => ownerId);

export function mailIn(key: MailboxKey, visit: Visit): StoredThread[] {
  // "user:" is cut off, which leaves the owner's staff id; "shared" passes through unchanged.
  const mailbox = key === "mine" ? visit.staff._id : key.replace(/^user:/, "");
  if (!mailboxesOf(visit).includes(mailbox)) throw new Refusal(403, "You can't read this mailbox.");
  return visit.list(threads, { mailbox }).filter(({ isSpam }) => !isSpam);
}

/** What is on a job is read there, whoever got it. */
const isSeen = (thread: StoredThread, visit: Visit): boolean =>
  mailboxesOf(visit).includes(thread.mailbox) ||
  jobOfThread(thread, visit) !== undefined ||
  thread.takenOffBy === visit.staff._id;

/** Everything that somebody may read, wherever it is listed. */
export const seenThreads = (visit: Visit): StoredThread[] =>
  visit.list(threads).filter((thread) => isSeen(thread, visit));

/**
 * A thread that doesn't exist and one that may not be read both give undefined, so readThread
 * refuses the two in the same words.
 */
export function seenThread(threadId: string, visit: Visit): StoredThread | undefined {
  const thread = visit.see(threads, threadId);
  return thread && isSeen(thread, visit) ? thread : undefined;
}

/** One that must be there; a call about any other is refused. */
export function readThread(threadId: string, visit: Visit): StoredThread {
  const thread = seenThread(threadId, visit);
  if (!thread) throw new Refusal(422, "This email isn't here any more.");
  return thread;
}

/**
 * The first project in filedOn wins, and fileOnJob puts the latest one in front.
 */
export const jobOfThread = ({ filedOn }: StoredThread, { see }: Visit) =>
  filedOn.flatMap((id) => see(entities, id) ?? []).find(({ kind }) => kind === "project");

/** Whether an e-mail stands in somebody's own mailbox alone. */
export const isPrivate = (thread: StoredThread, visit: Visit): boolean =>
  thread.mailbox !== "shared" && !jobOfThread(thread, visit);

/**
 * A missing snoozedUntil counts as 0, which is long past. A snoozed thread is back at the very
 * moment that it was snoozed until.
 */
export const isInInbox = ({ isDeleted, snoozedUntil }: StoredThread, { now }: Visit): boolean =>
  !isDeleted && (snoozedUntil ?? 0) <= now;

export const inboxCounts: Counts<"needsTriage" | "sharedNeedsTriage" | "delegatedNeedsTriage"> = (visit) => {
  const mine = mailboxesOf(visit);
  // Gives 0 for a mailbox that the user doesn't read, where mailIn would refuse. The counts below
  // ask for the user's own mailbox and the shared one whatever the role is.
  const fresh = (mailbox: string): number =>
    mine.includes(mailbox)
      ? visit
          .list(threads, { mailbox, state: "needs_triage" })
          .filter((thread) => !thread.isSpam && isInInbox(thread, visit)).length
      : 0;
  return {
    needsTriage: fresh(visit.staff._id),
    sharedNeedsTriage: fresh("shared"),
    delegatedNeedsTriage: Object.fromEntries(othersOf(visit).map((id) => [id, fresh(id)])),
  } satisfies FeedCounts;
};

/** What waits for an answer in the mailboxes that somebody reads, the latest first. */
export const needsReply = (visit: Visit): NeedsReplyEntry[] =>
  mailboxesOf(visit)
    .flatMap((mailbox) => visit.list(threads, { mailbox, state: "waiting_on_us" }))
    .filter((thread) => !thread.isSpam && isInInbox(thread, visit))
    .sort((one, other) => other.lastMessageAt - one.lastMessageAt)
    .map(({ _id, subject, summary, messages, lastMessageAt: at }) => {
      // Messages run from the oldest to the newest, so this is the latest inbound one. Where there
      // is none, name and address stay undefined.
      const writer = messages.findLast(({ direction }) => direction === "inbound")?.from;
      return { _id, subject, summary, fromName: writer?.name, from: writer?.email, at };
    });
