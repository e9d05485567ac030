import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface ArtworkCameInRowProps {
  jobId: string;
  onPress: () => void;
}

/** Says that artwork has come in by e-mail and is on no line yet. */
export function ArtworkCameInRow(_props: ArtworkCameInRowProps) {
  return <SectionNotBuiltYet name="Artwork that came in" />;
}
