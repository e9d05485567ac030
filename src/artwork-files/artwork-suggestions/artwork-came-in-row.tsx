import { usePushesOn } from "@/screen-kit/page/page-top";
import { Row, RowIcon } from "@/screen-kit/row";
import { Section } from "@/screen-kit/section";
import { GUESS_COLOUR } from "@/screen-kit/theme-tokens";
import { useIncoming } from "./use-incoming";

interface ArtworkCameInRowProps {
  jobId: string;
  onPress: () => void;
}

/** Says that artwork has come in by e-mail and is on no line yet; nothing when there is none. */
export function ArtworkCameInRow({ jobId, onPress }: ArtworkCameInRowProps) {
  const { length } = useIncoming(jobId);
  usePushesOn(length > 0);
  if (!length) return null;
  return (
    <Section>
      <Row
        title={length === 1 ? "A file of artwork came in" : `${length} files of artwork came in`}
        subtitle="Not on a line yet. See which line each looks like."
        left={<RowIcon icon="sparkles" color={GUESS_COLOUR} />}
        onPress={onPress}
      />
    </Section>
  );
}
