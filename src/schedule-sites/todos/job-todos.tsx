import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobTodosProps {
  jobId: string;
  jobName: string;
}

/** Everybody's to-dos on the job. */
export function JobTodos(_props: JobTodosProps) {
  return <SectionNotBuiltYet name="To-dos" />;
}
