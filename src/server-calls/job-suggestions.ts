import type { FieldSuggestion, JobLevelSuggestion, TakenSuggestion } from "@/records/job-suggestions";
import { answers, listOf, mutation, optional, query, text } from "./call";

export const jobSuggestionsCalls = {
  /** For the fields of a job. */
  "jobSuggestions:list": query({ jobId: text }, answers<FieldSuggestion[]>()),
  /** For the job as a whole; `knows` names the newer kinds that the asker can show. */
  "jobSuggestions:job": query({ jobId: text, knows: listOf(text) }, answers<JobLevelSuggestion[]>()),
  /** Does what is suggested; `action` says how, where that is for a job as a whole. */
  "jobSuggestions:take": mutation({ id: text, action: optional(text) }, answers<TakenSuggestion>()),
  "jobSuggestions:dismiss": mutation({ id: text }),
};
