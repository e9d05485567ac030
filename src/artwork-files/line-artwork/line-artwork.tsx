import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface LineArtworkProps {
  /** A line, or a part of one. */
  lineId: string;
  jobId: string;
}

/** The customer's artwork of a line, and its print files with their proofs. */
export function LineArtwork(_props: LineArtworkProps) {
  return <SectionNotBuiltYet name="Artwork and proofs" />;
}
