import type { CandidateCounts, JobCandidate, RequestScope, RequestStatus } from "@/records/job-candidates";
import type { StartedJob } from "@/records/jobs";
import { NOT_A_JOB, type NotAJobReason } from "../records/job-candidates";
import { answers, type Check, flag, listOf, mutation, number, oneOf, optional, query, text } from "./call";

const status: Check<RequestStatus> = oneOf("open", "dismissed", "converted");
const scope: Check<RequestScope> = oneOf("shared", "private");
const reason: Check<NotAJobReason> = oneOf(...NOT_A_JOB.map(({ key }) => key));

/** E-mails and requests that may become jobs. */
export const jobCandidatesCalls = {
  /** In the order to show; without a scope those of both. */
  "jobCandidates:list": query({ status, scope: optional(scope), limit: number }, answers<JobCandidate[]>()),
  "jobCandidates:count": query({}, answers<CandidateCounts>()),
  /** Null once it is gone. */
  "jobCandidates:get": query({ candidateId: text }, answers<JobCandidate | null>()),
  /** Closes it as the job that it was taken for, or keeps it waiting as new work. */
  "jobCandidates:sameJob": mutation({ candidateId: text, same: flag }),
  /** Of one that was taken for a job made by hand, and isn't that job. */
  "jobCandidates:bringBack": mutation({ candidateId: text }),
  "jobCandidates:dismissAll": mutation({ candidateIds: listOf(text) }, answers<{ dismissed: number }>()),
  "jobCandidates:undismiss": mutation({ candidateIds: listOf(text) }),
  /** Shows a private one to the team. */
  "jobCandidates:share": mutation({ candidateId: text }),
  /** `learned` is what becomes of such mail from now on. */
  "jobCandidates:notAJob": mutation({ candidateId: text, reason }, answers<{ learned?: string }>()),
  /** Makes it a job without lines. */
  "jobCandidates:convert": mutation({ candidateId: text, name: text }, answers<{ entityId: string }>()),

  /**
   * Makes the job that a conversation asks for, and files that on it; its waiting request becomes the job. What isn't said
   * is taken from the e-mail. `instead` takes it off the job that it was on.
   */
  "jobCandidates:fromThread": mutation(
    {
      threadId: text,
      name: text,
      stage: optional(text),
      customerId: optional(text),
      instead: optional(flag),
    },
    answers<StartedJob>(),
  ),
  "jobCandidates:moveThreadToJob": mutation({ threadId: text, entityId: text }),
  /** Answers the job's words. */
  "jobCandidates:takeThreadOffJob": mutation({ threadId: text, entityId: text }, answers<{ label: string }>()),
};
