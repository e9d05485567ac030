import type { jobCandidatesCalls } from "../../../src/server-calls/job-candidates";
import type { Answers, Counts } from "../../engine/answers";

export const jobCandidatesAnswers: Answers<typeof jobCandidatesCalls> = {};

export const jobCandidatesCounts: Counts<"possibleJobs" | "urgentRequests"> = () => ({});
