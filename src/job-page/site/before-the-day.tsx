import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface BeforeTheDayProps {
  jobId: string;
}

/** What could stop the install: the dock, the vehicle, the inductions. */
export function BeforeTheDay(_props: BeforeTheDayProps) {
  return <SectionNotBuiltYet name="Before the day" />;
}
