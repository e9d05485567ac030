import type { JobLevelSuggestion } from "@/records/job-suggestions";
import { answers, listOf, query, text } from "./call";

export const jobSuggestionsCalls = {
  /** For the job as a whole; `knows` names the newer kinds that the asker can show. */
  "jobSuggestions:job": query({ jobId: text, knows: listOf(text) }, answers<JobLevelSuggestion[]>()),
};
