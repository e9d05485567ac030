import { num } from "@/records/attributes";
import type { CommentTarget, JobComment } from "@/records/comments";
import type { EntityDetail } from "@/records/entities";
import { isLiveLine, type LineItem } from "@/records/lines";
import { SOMEONE } from "@/records/staff";
import type { Instant } from "@/records/time";
import { unbroken, when } from "@/screen-kit/words";
import { joined } from "@/words/joined";

/** One conversation about a job or a line of it. */
export interface CommentThread {
  id: string;
  /** Earliest first. */
  comments: JobComment[];
  /** The one that speaks for the conversation: it says what it is about and who reads it. */
  root: JobComment;
  last: JobComment;
  /** The customer reads it. */
  shared: boolean;
  resolved: boolean;
  /** The customer has written in it. */
  fromCustomer: boolean;
}

type OneOrMore = [JobComment, ...JobComment[]];

/** Comments by conversation, the one with the latest comment first. */
export function conversationsOf(comments: readonly JobComment[]): CommentThread[] {
  const byThread = new Map<string, OneOrMore>();
  for (const comment of comments) {
    const thread = byThread.get(comment.threadId);
    if (thread) thread.push(comment);
    else byThread.set(comment.threadId, [comment]);
  }
  return [...byThread].map(asThread).sort((a, b) => b.last.at - a.last.at);
}

function asThread([id, unsorted]: [id: string, comments: OneOrMore]): CommentThread {
  const comments = unsorted.sort((a, b) => a.at - b.at);
  const root = comments.find(({ _id }) => _id === id) ?? comments[0];
  return {
    id,
    comments,
    root,
    last: comments.at(-1) ?? root,
    shared: root.visibility === "party",
    resolved: !!root.resolvedAt,
    fromCustomer: comments.some(isFromCustomer),
  };
}

export const isFromCustomer = ({ authorKind }: JobComment): boolean => authorKind === "customer";

/**
 * The conversation with this id. When its first comment is deleted it goes on under the id of the next, and is then
 * known by a comment that was seen in it.
 */
export const conversationWith = (threads: CommentThread[], id: string, seenId?: string): CommentThread | undefined =>
  threads.find((thread) => thread.id === id) ??
  threads.find(({ comments }) => comments.some(({ _id }) => _id === seenId));

export const isAboutLine = ({ root }: CommentThread, lineId: string): boolean =>
  root.targetKind === "item" && root.targetId === lineId;

/** The lines that are on the job, in its own order. */
export const linesOf = (detail?: EntityDetail | null): LineItem[] =>
  (detail?.items ?? []).filter(isLiveLine).sort((a, b) => orderOf(a) - orderOf(b));

const orderOf = ({ attributes }: LineItem) => num(attributes?.line_order) ?? 0;

/** What a comment is about, in words; `names` has those of lines that may have left the job. */
export function aboutOf(
  { targetKind, targetId }: CommentTarget,
  lines: readonly LineItem[],
  names?: Record<string, string>,
): string {
  if (targetKind === "project") return "The whole job";
  return lines.find(({ _id }) => _id === targetId)?.name ?? names?.[targetId] ?? "A line no longer on this job";
}

export const writerOf = ({ authorName }: JobComment): string => authorName ?? SOMEONE;

const authorOf = (comment: JobComment): string => `${writerOf(comment)}${isFromCustomer(comment) ? " (customer)" : ""}`;

/** Who began a conversation, when it last moved, what it is about, who reads it and how many have answered. */
export function conversationFacts(
  { root, last, shared, comments }: CommentThread,
  about: string,
  now: Instant,
): string {
  const replies = comments.length - 1;
  return joined([
    authorOf(root),
    when(last.at, now),
    about,
    shared ? "Customer can see" : "Team only",
    replies > 0 && unbroken(`${replies} ${replies === 1 ? "reply" : "replies"}`),
  ]);
}

/** The colour of the customer's part in a conversation. */
export const CUSTOMER_COLOR = "#D97706";

/** The label at a conversation's right. */
export function conversationPill({ resolved, fromCustomer, shared }: CommentThread) {
  if (resolved) return { label: "Resolved" };
  if (fromCustomer) return { label: "Customer", color: CUSTOMER_COLOR };
  return shared ? { label: "Shared", tone: "primary" as const } : undefined;
}

/** The customer has had the last word and nobody has dealt with it yet. */
export const waitsForUs = ({ resolved, last }: CommentThread): boolean => !resolved && isFromCustomer(last);
