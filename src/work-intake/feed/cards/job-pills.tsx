import { StyleSheet, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import { useRole } from "@/app-frame/roles";
import type { FeedJob } from "@/records/feed-cards";
import { jobStage } from "@/records/status-words";
import { editDate } from "@/screen-kit/edit/edit-date";
import { StagePill } from "@/screen-kit/jobs/stage-pill";
import { Pill } from "@/screen-kit/pill";
import { TapArea } from "@/screen-kit/tap-area";
import { space } from "@/screen-kit/theme";
import { thumbHigh } from "@/screen-kit/theme-tokens";
import { useNow } from "@/screen-kit/use-now";
import { jobDate } from "./card-words";

/** Where a job is up to and when it is due. Who may changes them here; anybody else gets to the job. */
export function JobPills({ job }: { job: FeedJob }) {
  const { id, stage, dateLabel = "Due", date: value } = job;
  const { editJobs } = useRole();
  const now = useNow();
  const showJob = () => openJob(id);
  const date = jobDate(job, now);
  const dateKey = editJobs ? date?.key : undefined;
  return (
    <View style={styles.pills}>
      {jobStage(stage) && <StagePill jobId={id} stage={stage} onPress={showJob} />}
      {date ? (
        <TapArea
          accessibilityLabel={dateKey ? `${date.said}, change` : date.said}
          onPress={
            dateKey ? () => editDate({ title: `${dateLabel} date`, entityId: id, key: dateKey, value }) : showJob
          }
          style={styles.pill}
        >
          <Pill
            label={date.label}
            icon="calendar-outline"
            tone={date.isOverdue ? "danger" : "neutral"}
            chevron={!!dateKey}
          />
        </TapArea>
      ) : (
        editJobs && (
          <TapArea
            accessibilityLabel="Add a due date"
            onPress={() => editDate({ title: "Due date", entityId: id, key: "due_date" })}
            style={styles.pill}
          >
            <Pill label="Add date" icon="add" tone="primary" dashed />
          </TapArea>
        )
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  pills: { flexDirection: "row", flexWrap: "wrap", columnGap: space.sm, rowGap: space.md },
  pill: thumbHigh(24),
});
