import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

/** The steps that make a line or part, to tick and to change. */
export function LineSteps(_props: { lineId: string }) {
  return <SectionNotBuiltYet name="Steps" />;
}
