import { StyleSheet, Text, View } from "react-native";
import { useRole } from "@/app-frame/roles";
import { editField } from "@/screen-kit/edit/edit-field";
import { FlowingText } from "@/screen-kit/flowing-text";
import { StagePill } from "@/screen-kit/jobs/stage-pill";
import { Pill } from "@/screen-kit/pill";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import type { JobView } from "../job-view";
import { nextDate } from "./next-date";

/** What the job is, for whom, and how it stands. */
export function JobHeader({ view }: { view: JobView }) {
  const { job, detail, onHold, archived } = view;
  const theme = useTheme();
  const next = nextDate(view.dates, useNow());
  return (
    <View style={styles.header}>
      <JobName id={job._id} name={job.name} />
      {detail.parent && <Text style={[font.body, { color: theme.muted }]}>{detail.parent.name}</Text>}
      <View style={styles.state}>
        <StagePill jobId={job._id} stage={job.stage} />
        {onHold && <Pill label="On hold" tone="danger" icon="pause" />}
        {archived && <Pill label="Archived" icon="archive-outline" />}
        {next && (
          <FlowingText
            style={[font.subhead, next.soon ? [styles.soon, { color: theme.warning }] : { color: theme.muted }]}
          >
            {next.words}
          </FlowingText>
        )}
      </View>
    </View>
  );
}

function JobName({ id, name }: { id: string; name: string }) {
  const { text } = useTheme();
  const { runJobs } = useRole();
  const title = (
    <Text accessibilityRole={runJobs ? undefined : "header"} style={[font.title, { color: text }]}>
      {name}
    </Text>
  );
  if (!runJobs) return title;
  const change = () =>
    editField({
      title: "Job name",
      label: "Name",
      value: name,
      path: "entities:update",
      args: { entityId: id, userEdit: true },
      key: "name",
      required: true,
    });
  return (
    <TapArea accessibilityHint="Change the job's name" onPress={change}>
      {title}
    </TapArea>
  );
}

const styles = StyleSheet.create({
  header: { gap: space.xs },
  state: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.sm, marginTop: space.sm },
  soon: { fontWeight: "600" },
});
