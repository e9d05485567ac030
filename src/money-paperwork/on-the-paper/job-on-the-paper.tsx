import type { EntityDetail } from "@/records/entities";
import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobOnThePaperProps {
  jobId: string;
  detail: EntityDetail;
  canEdit: boolean;
  canRun: boolean;
}

/** The fields of the job that the business's papers print. */
export function JobOnThePaper(_props: JobOnThePaperProps) {
  return <SectionNotBuiltYet name="What the quote and invoice say" />;
}
