import type { FieldSuggestion } from "@/records/job-suggestions";
import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";
import type { JobView } from "../job-view";

interface OverviewTabProps {
  view: JobView;
  /** By the key of the field that each would fill. */
  suggestions: ReadonlyMap<string, FieldSuggestion>;
  /** Missing for a role without the Items tab. */
  onOpenItems?: () => void;
}

/** The job at a glance. */
export function OverviewTab(_props: OverviewTabProps) {
  return <SectionNotBuiltYet name="Overview" />;
}
