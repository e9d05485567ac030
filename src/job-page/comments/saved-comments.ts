import { readNow } from "@/app-frame/reading/use-rpc";
import type { JobComment } from "@/records/comments";

/** The comments of a job as the server has them now. */
export const savedComments = async (jobId: string): Promise<JobComment[]> =>
  (await readNow("comments:forProject", { projectId: jobId }))?.comments ?? [];
