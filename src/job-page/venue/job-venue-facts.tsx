import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobVenueFactsProps {
  jobId: string;
  /** An address that a venue's name can be guessed from. */
  suggestFrom?: string;
  canEdit?: boolean;
}

/** The job's venue and zone, with their notes on getting in, as facts of the section around them. */
export function JobVenueFacts(_props: JobVenueFactsProps) {
  return <SectionNotBuiltYet name="Venue" />;
}
