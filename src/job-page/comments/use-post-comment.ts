import { useRef } from "react";
import { gotNoAnswer, unlessRefused } from "@/app-frame/api-error";
import { rpc } from "@/app-frame/server-client";
import { readNow } from "@/app-frame/use-rpc";
import type { CommentTarget, CommentVisibility, JobComment } from "@/records/comments";

export interface NewConversation extends CommentTarget {
  body: string;
  visibility: CommentVisibility;
}

/**
 * Starts a conversation and answers its id. After a try that got no answer, the next one first looks whether that
 * comment arrived, so that nobody, least of all the customer, reads it twice.
 *
 * @param known The job's comments when the user began, once they have been read.
 */
export function usePostComment(jobId: string, known: JobComment[] | undefined) {
  const before = useRef<string[]>(undefined);

  return async (conversation: NewConversation): Promise<string> => {
    const arrived = before.current && (await findArrived(jobId, conversation, before.current));
    if (arrived) return arrived.threadId;
    const there = known ?? (await readComments(jobId).catch(unlessRefused));
    return rpc("mutation", "comments:post", { ...conversation }).catch((error) => {
      if (gotNoAnswer(error)) before.current = before.current ?? there?.map(({ _id }) => _id);
      throw error;
    });
  };
}

const readComments = async (jobId: string): Promise<JobComment[]> =>
  (await readNow("comments:forProject", { projectId: jobId })).comments;

async function findArrived(jobId: string, { body, targetId, visibility }: NewConversation, before: string[]) {
  const comments = await readComments(jobId);
  return comments.find(
    (comment) =>
      comment.mine &&
      !before.includes(comment._id) &&
      comment._id === comment.threadId &&
      comment.body === body &&
      comment.targetId === targetId &&
      comment.visibility === visibility,
  );
}
