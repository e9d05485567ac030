import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface DeletedJobProps {
  jobId: string;
}

/** Stands in for a job that was deleted, and may bring it back. */
export function DeletedJob(_props: DeletedJobProps) {
  return <SectionNotBuiltYet name="This job isn't here any more" />;
}
