import { rpc } from "@/app-frame/server-client";
import { useAddOnce } from "@/app-frame/use-add-once";
import { readNow } from "@/app-frame/use-rpc";
import type { CommentTarget, CommentVisibility, JobComment } from "@/records/comments";

interface NewConversation extends CommentTarget {
  body: string;
  visibility: CommentVisibility;
}

/**
 * Starts a conversation and answers its id. When a try without an answer has started it, nothing is sent again, so that
 * nobody, least of all the customer, reads it twice.
 *
 * @param known The job's comments, once they have been read.
 */
export function usePostComment(jobId: string, known: JobComment[] | undefined) {
  const { findLost, add } = useAddOnce<JobComment, NewConversation>({
    read: async () => (await readNow("comments:forProject", { projectId: jobId })).comments,
    idOf: ({ _id }) => _id,
    isFrom: startedAs,
  });

  return async (conversation: NewConversation): Promise<string> => {
    const lost = await findLost(conversation);
    return (
      lost?.entry.threadId ?? add(conversation, () => rpc("mutation", "comments:post", { ...conversation }), known)
    );
  };
}

const startedAs = (comment: JobComment, { body, targetId, visibility }: NewConversation) =>
  comment.mine &&
  comment._id === comment.threadId &&
  comment.body === body &&
  comment.targetId === targetId &&
  comment.visibility === visibility;
