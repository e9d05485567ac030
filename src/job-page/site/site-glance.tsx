import type { InstallContact } from "@/records/jobs";
import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";
import type { Destination } from "../job-view";

interface SiteGlanceProps {
  contacts: InstallContact[];
  destination?: Destination;
  venueName?: string;
}

/** Who meets the van and where to drive, as rows of the section around it. */
export function SiteGlance(_props: SiteGlanceProps) {
  return <SectionNotBuiltYet name="Site" />;
}
