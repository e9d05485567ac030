import type { CommentVisibility, JobComments } from "@/records/comments";
import type { MentionSearch } from "@/records/mentions";
import { answers, flag, mutation, oneOf, optional, query, text } from "./call";
import { teamChatCalls } from "./team-chat";

export const commentsCalls = {
  /** Those on the job and on its lines. */
  "comments:forProject": query({ projectId: text }, answers<JobComments>()),
  /** How many conversations are open on each line and part that has any. */
  "comments:counts": query({ projectId: text }, answers<Record<string, { open: number }>>()),
  /** With a `visibility` it starts a conversation and answers its id; with a `parentId` it joins that one. */
  "comments:post": mutation(
    {
      targetKind: oneOf("project", "item"),
      targetId: text,
      body: text,
      visibility: optional(oneOf<CommentVisibility>("party", "internal")),
      parentId: optional(text),
    },
    answers<string>(),
  ),
  /** Takes the conversation's first comment. */
  "comments:resolve": mutation({ commentId: text, resolved: flag }),
  "comments:remove": mutation({ commentId: text }),
  /** Puts this user's emoji under a comment, or takes it off again. */
  "comments:react": mutation({ commentId: text, emoji: text }),
  /** Jobs, customers, people and products to name in a message. */
  "comments:mentionSearch": query({ text, allKinds: flag }, answers<MentionSearch>()),

  ...teamChatCalls,
};
