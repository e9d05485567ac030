import type { FieldSuggestion } from "@/records/job-suggestions";
import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface SuggestionRowProps {
  /** Without one the row draws nothing, so a caller may pass what a look-up gave. */
  suggestion?: FieldSuggestion;
  /** In place of the suggestion's own. */
  label?: string;
}

/** One line under a fact: what the assistant would put there. */
export function SuggestionRow({ suggestion, label }: SuggestionRowProps) {
  return suggestion && <SectionNotBuiltYet name={label ?? suggestion.label ?? "Suggestion"} />;
}
