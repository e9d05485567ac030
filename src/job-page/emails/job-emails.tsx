import type { ThreadSummary } from "@/records/entities";
import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobEmailsProps {
  jobId: string;
  threads: ThreadSummary[];
}

/** The e-mail conversations on the job, and a look through the mail for more. */
export function JobEmails(_props: JobEmailsProps) {
  return <SectionNotBuiltYet name="Emails" />;
}
