import type { JobLevelSuggestion } from "@/records/job-suggestions";
import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobLevelCardProps {
  suggestion: JobLevelSuggestion;
}

/** A step that the assistant proposes for a job, with its buttons. */
export function JobLevelCard(_props: JobLevelCardProps) {
  return <SectionNotBuiltYet name="Suggestion" />;
}
