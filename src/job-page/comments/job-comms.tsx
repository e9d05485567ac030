import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobCommsProps {
  jobId: string;
  /** Only the comments about this line. */
  lineId?: string;
}

/** The conversations about a job, or about one of its lines. */
export function JobComms(_props: JobCommsProps) {
  return <SectionNotBuiltYet name="Comments" />;
}
