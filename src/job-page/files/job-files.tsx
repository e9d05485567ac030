import type { FiledFile } from "@/records/entities";
import type { StoredFile } from "@/records/files";
import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobFilesProps {
  /** Filed on the job from a mailbox or a shared drive. */
  records: FiledFile[];
  /** Kept on the job itself. */
  own: StoredFile[];
}

/** Every file of the job, newest first. */
export function JobFiles(_props: JobFilesProps) {
  return <SectionNotBuiltYet name="Files" />;
}
