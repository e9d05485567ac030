import type { Entity, RelatedEntry } from "@/records/entities";
import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobCustomerFactsProps {
  /** The customer. */
  parent?: Entity;
  related: RelatedEntry[];
  jobId: string;
  jobName: string;
  /** Whether the job's customer can be set or changed here. */
  canEdit?: boolean;
}

/** Who the customer is and how to reach them, as facts of the section around them. */
export function JobCustomerFacts(_props: JobCustomerFactsProps) {
  return <SectionNotBuiltYet name="Customer" />;
}
