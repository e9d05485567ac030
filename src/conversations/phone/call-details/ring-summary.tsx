/*
 * Shows what a ring was about in a card and, if the ring names a job, a row that opens it.
 */
import { Text } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import type { Ring } from "@/records/ring";
import { ringTitle, ringWords } from "@/records/ring-view";
import { Card } from "@/screen-kit/card";
import { Row, RowIcon } from "@/screen-kit/row";
import { Section } from "@/screen-kit/section";
import { font, useTheme } from "@/screen-kit/theme";
import { Caption } from "../caption";

/** What the assistant rang about. */
export function RingSummary({ ring }: { ring: Ring }) {
  const theme = useTheme();
  // Taken out as a constant so that the check below still holds inside the onPress callback, where
  // TypeScript wouldn't keep it for ring.jobId.
  const { jobId } = ring;
  // Can be empty, as when only a greeting and the key prompt were said; the title then stands
  // alone.
  const words = ringWords(ring);
  return (
    <>
      <Card>
        <Caption words="Zovri rang about" />
        <Text style={[font.headline, { color: theme.text }]}>{ringTitle(ring)}</Text>
        {!!words && <Text style={[font.body, { color: theme.text }]}>{words}</Text>}
      </Card>
      {!!jobId && (
        <Section>
          <Row title="Open the job" left={<RowIcon icon="folder-outline" />} onPress={() => openJob(jobId)} />
        </Section>
      )}
    </>
  );
}
