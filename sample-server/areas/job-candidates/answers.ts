import type { jobCandidatesCalls } from "../../../src/server-calls/job-candidates";
import type { Answers } from "../../engine/answers";

export const jobCandidates: Answers<typeof jobCandidatesCalls> = {};
