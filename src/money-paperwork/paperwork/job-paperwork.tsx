import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobPaperworkProps {
  jobId: string;
}

/** The job's papers as PDFs, and sending the quote. */
export function JobPaperwork(_props: JobPaperworkProps) {
  return <SectionNotBuiltYet name="Paperwork" />;
}
