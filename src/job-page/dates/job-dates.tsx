import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobDatesProps {
  jobId: string;
  canEdit: boolean;
}

/** The job's dates, to tick off and to open. */
export function JobDates(_props: JobDatesProps) {
  return <SectionNotBuiltYet name="When" />;
}
