import { StyleSheet, Text, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import type { CompanionCall } from "@/records/companion";
import { Card } from "@/screen-kit/card";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { Caption } from "../caption";
import { AskCard } from "./ask-card";

/** What was asked, answered and done on a call, and the jobs that it was about. */
export function CallSummary({ call: { _id, asks = [], jobs = [] } }: { call: CompanionCall }) {
  const theme = useTheme();
  if (!asks.length)
    return (
      <Card>
        <Text style={[font.body, { color: theme.muted }]}>Nothing was looked up or changed on this call.</Text>
      </Card>
    );
  return (
    <>
      {asks.map((ask, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they have no ids, and a call only ever grows at its end.
        <AskCard key={index} callId={_id} ask={ask} />
      ))}
      {jobs.length > 0 && (
        <View style={styles.jobs}>
          <Caption words="Jobs on this call" />
          <Section>
            <Rows>
              {jobs.map(({ id, label }) => (
                <Row
                  key={id}
                  title={label || "Job"}
                  left={<RowIcon icon="folder-outline" />}
                  onPress={() => openJob(id)}
                />
              ))}
            </Rows>
          </Section>
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({ jobs: { gap: space.sm } });
