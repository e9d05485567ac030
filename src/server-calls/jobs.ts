import type { DeletedJobInfo } from "@/records/deleted-jobs";
import { answers, query, text } from "./call";

export const jobsCalls = {
  /** Null once the job is gone for good, or when it was never deleted. */
  "jobs:deletedInfo": query({ entityId: text }, answers<DeletedJobInfo | null>()),
};
