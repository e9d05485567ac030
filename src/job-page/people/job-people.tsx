import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobPeopleProps {
  jobId: string;
}

/** The staff on the job, and how much each user hears about it. */
export function JobPeople(_props: JobPeopleProps) {
  return <SectionNotBuiltYet name="People on this job" />;
}
