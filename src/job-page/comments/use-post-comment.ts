import { rpc } from "@/app-frame/server-client";
import { useAddOnce } from "@/app-frame/use-add-once";
import { readNow } from "@/app-frame/use-rpc";
import type { JobComment } from "@/records/comments";
import type { ArgsOf } from "@/server-calls/all-calls";

type NewComment = ArgsOf<"comments:post">;

/**
 * Starts a conversation or answers in one, and gives the conversation's id. What a try without an answer has posted
 * isn't sent again, so that nobody, least of all the customer, reads it twice.
 *
 * @param known The comments that are there, once they have been read.
 */
export function usePostComment(jobId: string, known: JobComment[] | undefined) {
  const { add } = useAddOnce<JobComment, NewComment>({
    read: async () => (await readNow("comments:forProject", { projectId: jobId })).comments,
    idOf: ({ _id }) => _id,
    isFrom,
  });

  return async (comment: NewComment): Promise<string> => {
    const added = await add(comment, () => rpc("mutation", "comments:post", comment), known);
    return added.entry ? added.entry.threadId : added.answer;
  };
}

function isFrom(comment: JobComment, { body, targetId, visibility, parentId }: NewComment): boolean {
  const { _id, threadId } = comment;
  const isThere = parentId ? threadId === parentId : threadId === _id && comment.visibility === visibility;
  return isThere && comment.mine && comment.body === body && comment.targetId === targetId;
}
