import { StyleSheet, Text, View } from "react-native";
import { openJob } from "@/app-frame/open-job";
import type { Ring } from "@/records/ring";
import { Row, RowIcon } from "@/screen-kit/row";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { ringTitle, ringWords } from "../call-words";

/** What the assistant rang about. */
export function RingSummary({ ring }: { ring: Ring }) {
  const theme = useTheme();
  const { jobId } = ring;
  const words = ringWords(ring);
  return (
    <Section title="Zovri rang about">
      <View style={[styles.about, { backgroundColor: theme.card }]}>
        <Text style={[font.headline, { color: theme.text }]}>{ringTitle(ring)}</Text>
        {!!words && <Text style={[font.body, { color: theme.text }]}>{words}</Text>}
      </View>
      {!!jobId && <Row title="Open the job" left={<RowIcon icon="folder-outline" />} onPress={() => openJob(jobId)} />}
    </Section>
  );
}

const styles = StyleSheet.create({ about: { padding: space.lg, gap: space.sm } });
