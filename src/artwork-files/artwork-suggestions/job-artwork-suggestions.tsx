import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface JobArtworkSuggestionsProps {
  jobId: string;
}

/** Artwork that came in by e-mail, and the line that each file looks like. */
export function JobArtworkSuggestions(_props: JobArtworkSuggestionsProps) {
  return <SectionNotBuiltYet name="Artwork that came in" />;
}
