import { useRpc } from "@/app-frame/reading/use-rpc";
import { useEmailFiles } from "./email-files/use-email-files";
import { customerWords, filedWords } from "./email-words";
import type { NewJobParams } from "./new-job-params";

/** What a job that is made from an e-mail takes from it; nothing for any other. */
export function useEmailStart({ threadId, instead }: NewJobParams) {
  const requests = useRpc("jobCandidates:list", threadId ? { status: "open", limit: 200 } : null);
  const files = useEmailFiles(threadId);
  if (!threadId) return undefined;
  const request = requests.data?.find(({ threadIds }) => threadIds?.includes(threadId));
  const isInstead = instead === "1";
  return {
    threadId,
    instead: isInstead || undefined,
    files,
    name: request?.title,
    stage: request?.proposedStage || "enquiry",
    title: isInstead ? "A new job instead" : "A job from this email",
    filedWords: filedWords(request, isInstead),
    customerWords: customerWords(request, files.from),
  };
}
