import type { Entity, PartRef } from "@/records/entities";
import type { LineItem } from "@/records/lines";
import type { RoleAccess } from "@/records/role-pages";
import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobLinesProps {
  jobId: string;
  job: Entity;
  /** The job's live lines. */
  lines: LineItem[];
  /** The parts of each line, by the line's id. */
  parts?: Record<string, PartRef[]>;
  /** Whether the user may see prices. */
  prices: boolean;
  /** Which fields of a line the role sees; without it, all. */
  field?: RoleAccess["field"];
  runJobs?: boolean;
}

/** The job's lines in their groups and order, and adding more. */
export function JobLines(_props: JobLinesProps) {
  return <SectionNotBuiltYet name="Items" />;
}
