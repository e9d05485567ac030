import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobCustomerLinkProps {
  jobId: string;
  jobName: string;
}

/** The customer's own page of the job: who can open it, and sending it. */
export function JobCustomerLink(_props: JobCustomerLinkProps) {
  return <SectionNotBuiltYet name="Customer portal" />;
}
