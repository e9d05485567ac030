import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

/** A job, or a line of one. */
type ScriptButtonsProps = { on: "job"; projectId: string } | { on: "line"; itemId: string };

/** The business's scripts that run there, a button each. */
export function ScriptButtons(_props: ScriptButtonsProps) {
  return <SectionNotBuiltYet name="Scripts" />;
}
