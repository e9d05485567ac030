import { answers, mutation, text } from "./call";

/** E-mails and requests that may become jobs. */
export const jobCandidatesCalls = {
  "jobCandidates:moveThreadToJob": mutation({ threadId: text, entityId: text }),
  /** Answers the job's words. */
  "jobCandidates:takeThreadOffJob": mutation({ threadId: text, entityId: text }, answers<{ label: string }>()),
};
