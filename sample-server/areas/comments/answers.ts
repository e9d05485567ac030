/*
 * Answers the calls about comments on a job and its lines, and takes in the team chat's answers
 * beside them. A conversation is the set of comments that share a threadId, and its root is the
 * comment whose own _id is that threadId. Whether a conversation is resolved is written on the
 * root, so answering, resolving and deleting all have to find or replace it. Comments leave
 * through asSent, which turns stored ids into names as the current member of staff should see
 * them.
 */
import type { CommentEmoji, JobComment } from "../../../src/records/comments";
import type { commentsCalls } from "../../../src/server-calls/comments";
import type { Answers, Counts } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { entities, jobOf } from "../entities/tables";
import { nameOf } from "../orgs/staff";
import { searchMentions } from "./mention-search";
import type { StoredComment } from "./rows";
import { comments } from "./tables";
import { jobChats, teamChatAnswers, unreadIn } from "./team-chat/answers";

export const commentsAnswers: Answers<typeof commentsCalls> = {
  ...teamChatAnswers,

  "comments:mentionSearch": ({ text }, visit) => searchMentions(text, visit),

  "comments:forProject": ({ projectId }, visit) => {
    visit.get(entities, projectId);
    const ofJob = visit.list(comments, { jobId: projectId });
    // A target that can't be found any more drops out here, while its comments are still sent.
    // Several comments on one line end up as a single entry, because the entries are keyed by id.
    const targets = ofJob.flatMap(({ targetId }) => visit.see(entities, targetId) ?? []);
    return {
      comments: ofJob.map((comment) => asSent(comment, visit)),
      targets: Object.fromEntries(targets.map(({ _id, name }) => [_id, name])),
    };
  },

  "comments:counts": ({ projectId }, visit) => {
    visit.get(entities, projectId);
    const counts: Record<string, { open: number }> = {};
    for (const { _id, threadId, targetKind, targetId, resolvedAt } of visit.list(comments, { jobId: projectId })) {
      // Only roots count, so an open conversation of five comments adds 1 to its line, not 5.
      // Those about the whole job are left out.
      if (_id !== threadId || targetKind !== "item" || resolvedAt) continue;
      counts[targetId] = { open: (counts[targetId]?.open ?? 0) + 1 };
    }
    return counts;
  },

  "comments:post": ({ targetKind, targetId, body: typed, visibility, parentId }, visit) => {
    const body = typed.trim();
    if (!body) throw new Refusal(422, "Write something first.");
    // Exactly one of the two has to be given. With both, the test reads false === false and
    // refuses; with neither, true === true does the same.
    if (!visibility === !parentId) throw new Refusal(400, "Say who reads a new comment, or which one this answers.");
    const written = { body, at: visit.now, userId: visit.staff._id, reactions: [] };

    if (parentId) {
      // An answer takes its job, target and visibility from the root, whatever target was sent
      // along, so a conversation can't be split between readers.
      const { jobId, threadId, visibility, ...root } = rootOf(parentId, visit);
      const about = { jobId, threadId, visibility, targetKind: root.targetKind, targetId: root.targetId };
      return visit.change({ summary: "Answered a comment", kind: "note" }, ({ add, patch }) => {
        // Answering a resolved conversation opens it again.
        patch(comments, threadId, { resolvedAt: undefined });
        return add(comments, { ...about, ...written }).threadId;
      });
    }
    const { _id: jobId, kind } = jobOf(visit.get(entities, targetId), visit);
    if (kind !== "project") throw new Refusal(400, "Comments are about jobs and their lines.");
    // A comment on the job must name the job itself, and one on a line must not: "item" with the
    // job's own id gives false !== true and is refused.
    if ((targetKind === "project") !== (jobId === targetId)) throw new Refusal(400, `That isn't a ${targetKind}.`);
    return visit.change({ summary: "Wrote a comment", kind: "note" }, ({ add, newId }) => {
      // The id is drawn before the comment is added, because a root has to carry it as its
      // threadId too.
      const _id = newId(comments.name);
      const about = { jobId, targetKind, targetId, visibility: visibility ?? "internal" };
      return add(comments, { _id, threadId: _id, ...about, ...written }).threadId;
    });
  },

  "comments:resolve": ({ commentId, resolved }, visit) => {
    // Any comment of the conversation may be named; the change lands on its root.
    const root = rootOf(commentId, visit);
    const summary = resolved ? "Resolved a comment" : "Opened a comment again";
    visit.change({ summary, kind: "note" }, ({ patch }) =>
      patch(comments, root._id, { resolvedAt: resolved ? visit.now : undefined }),
    );
  },

  "comments:remove": ({ commentId }, visit) => {
    const { _id, threadId, userId, resolvedAt } = visit.get(comments, commentId);
    if (userId !== visit.staff._id) throw new Refusal(403, "Only who wrote a comment can delete it.");
    visit.change({ summary: "Deleted a comment", kind: "note" }, ({ list, patch, remove }) => {
      // This has to come before the list below, or the deleted comment could be picked as the new
      // root.
      remove(comments, _id);
      if (_id !== threadId) return;
      // The conversation goes on under the earliest comment that is left.
      const left = list(comments, { threadId }).sort((a, b) => a.at - b.at);
      // The new root gets its own id as threadId, as the others do. If nothing is left, the loop
      // has nothing to do and the check after it skips the patch.
      for (const comment of left) patch(comments, comment._id, { threadId: left[0]?._id });
      // The resolved time went with the old root, so it is written onto the new one.
      if (left[0]) patch(comments, left[0]._id, { resolvedAt });
    });
  },

  "comments:react": ({ commentId, emoji }, visit) => {
    const { _id, reactions } = visit.get(comments, commentId);
    // Only the start is matched against the pattern. The length counts UTF-16 units: a thumbs-up
    // is 2, and a family of four joined into one emoji is 11, which still fits.
    if (!/^\p{Extended_Pictographic}/u.test(emoji) || emoji.length > 12) throw new Refusal(422, "That isn't an emoji.");
    const isThis = (reaction: { emoji: string; userId: string }) =>
      reaction.emoji === emoji && reaction.userId === visit.staff._id;
    const others = reactions.filter((reaction) => !isThis(reaction));
    // A shorter list means the user's own reaction was there, so the same emoji a second time
    // takes it off.
    const isOn = others.length < reactions.length;
    visit.change({ summary: "Reacted to a comment", kind: "note" }, ({ patch }) =>
      patch(comments, _id, { reactions: isOn ? others : [...reactions, { emoji, userId: visit.staff._id }] }),
    );
  },
};

export const commentsCounts: Counts<"chatUnread" | "generalUnread"> = (visit) => {
  const generalUnread = unreadIn("channel:general", visit);
  // The sum starts from the general channel: 2 unread there and 3 and 1 in two jobs make 6. Other
  // channels aren't in it.
  return { generalUnread, chatUnread: jobChats(visit).reduce((sum, { unread = 0 }) => sum + unread, generalUnread) };
};

/**
 * Works for a root as well, since its threadId leads back to itself.
 */
const rootOf = (commentId: string, { get }: Visit) => get(comments, get(comments, commentId).threadId);

function asSent({ jobId: _jobId, userId, customerName, ...comment }: StoredComment, visit: Visit): JobComment {
  return {
    ...comment,
    authorName: customerName ?? nameOf(userId, visit),
    authorKind: customerName ? "customer" : "user",
    mine: userId === visit.staff._id,
    reactions: reactionsOf(comment.reactions, visit),
  };
}

function reactionsOf(reactions: StoredComment["reactions"], visit: Visit): CommentEmoji[] {
  // The set keeps the order in which each emoji was first used, so groups don't move when more
  // people join one.
  return [...new Set(reactions.map(({ emoji }) => emoji))].map((emoji) => {
    const userIds = reactions.filter((reaction) => reaction.emoji === emoji).map(({ userId }) => userId);
    const mine = userIds.includes(visit.staff._id);
    const names = userIds.map((userId) => (userId === visit.staff._id ? "You" : nameOf(userId, visit)));
    return { emoji, count: userIds.length, names, mine };
  });
}
