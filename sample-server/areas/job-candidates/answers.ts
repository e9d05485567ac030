import type { jobCandidatesCalls } from "../../../src/server-calls/job-candidates";
import type { Answers, Counts } from "../../engine/answers";

export const jobCandidatesAnswers = {} as Answers<typeof jobCandidatesCalls>;

export const jobCandidatesCounts: Counts<"possibleJobs" | "urgentRequests"> = () => ({});
