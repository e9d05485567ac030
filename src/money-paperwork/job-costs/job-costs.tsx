import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobCostsProps {
  jobId: string;
}

/** What was charged, what it cost and what is left. */
export function JobCosts(_props: JobCostsProps) {
  return <SectionNotBuiltYet name="Costs" />;
}
