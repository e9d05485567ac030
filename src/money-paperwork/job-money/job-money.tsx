import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobMoneyProps {
  jobId: string;
}

/** What the job comes to, and what is invoiced and paid. */
export function JobMoney(_props: JobMoneyProps) {
  return <SectionNotBuiltYet name="Invoices and payments" />;
}
