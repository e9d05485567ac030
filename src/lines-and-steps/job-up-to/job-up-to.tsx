import type { PartRef } from "@/records/entities";
import type { LineItem } from "@/records/lines";
import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobUpToProps {
  /** The job's live lines. */
  lines: LineItem[];
  /** The parts of each line, by the line's id. */
  parts?: Record<string, PartRef[]>;
  onOpenItems: () => void;
  /** Whether the user may add lines. */
  canAdd: boolean;
}

/** How much of the job is made, and which lines are where. */
export function JobUpTo(_props: JobUpToProps) {
  return <SectionNotBuiltYet name="Where it's up to" />;
}
