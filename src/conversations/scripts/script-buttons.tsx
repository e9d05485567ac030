import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface ScriptButtonsProps {
  on: "job";
  projectId: string;
}

/** The business's scripts that run on a job, a button each. */
export function ScriptButtons(_props: ScriptButtonsProps) {
  return <SectionNotBuiltYet name="Scripts" />;
}
