import type { jobCandidatesCalls } from "../../../src/server-calls/job-candidates";
import type { Answers } from "../../engine/answers";

export const jobCandidatesAnswers: Answers<typeof jobCandidatesCalls> = {};
