import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface InstallDaysProps {
  jobId: string;
  canEdit: boolean;
}

/** The job's install days and bump outs, with the lines on each. */
export function InstallDays(_props: InstallDaysProps) {
  return <SectionNotBuiltYet name="Install days" />;
}
