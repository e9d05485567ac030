import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface EmailPhotosProps {
  jobId: string;
}

/** Photos in the job's e-mails, to put on the job. */
export function EmailPhotos(_props: EmailPhotosProps) {
  return <SectionNotBuiltYet name="From this job's emails" />;
}
