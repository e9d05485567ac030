import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobOrdersProps {
  jobId: string;
}

/** The purchase orders for the job. */
export function JobOrders(_props: JobOrdersProps) {
  return <SectionNotBuiltYet name="Ordered for this job" />;
}
