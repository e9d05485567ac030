import { save } from "@/app-frame/saving/save";
import { useAddOnce } from "@/app-frame/saving/use-add-once";
import { showAlert } from "@/platform/alert";
import type { JobComment } from "@/records/comments";
import type { ArgsOf } from "@/server-calls/all-calls";
import { savedComments } from "./saved-comments";

type NewComment = ArgsOf<"comments:post">;

interface Posted {
  threadId: string;
  /** False when an earlier try had arrived, and what was changed since still has to be sent. */
  isSent: boolean;
}

/**
 * Starts a conversation or answers in one. What a try without an answer has posted isn't sent again, so that nobody,
 * least of all the customer, reads it twice.
 *
 * @param known The comments that are there, once they have been read.
 */
export function usePostComment(jobId: string, known: JobComment[] | undefined) {
  const { add, forget } = useAddOnce<JobComment, NewComment>({
    read: () => savedComments(jobId),
    idOf: ({ _id }) => _id,
    isFrom,
  });

  async function post(comment: NewComment): Promise<Posted> {
    const added = await add(comment, () => save("comments:post", comment), known);
    if (!added.entry) return { threadId: added.answer, isSent: true };
    const { entry, sent } = added;
    const isSent = isSame(sent, comment);
    if (!isSent)
      showAlert(
        "The first one did arrive",
        `“${sent.body}” is there already. What you've changed since is in the reply box and hasn't been sent.`,
      );
    return { threadId: entry.threadId, isSent };
  }

  return { post, forget };
}

function isFrom(comment: JobComment, { body, targetId, visibility, parentId }: NewComment): boolean {
  const { _id, threadId } = comment;
  const isThere = parentId ? threadId === parentId : threadId === _id && comment.visibility === visibility;
  return isThere && comment.mine && comment.body === body && comment.targetId === targetId;
}

const isSame = (one: NewComment, other: NewComment) =>
  one.body === other.body && one.visibility === other.visibility && one.targetId === other.targetId;
