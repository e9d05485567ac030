import { RefreshControl, StyleSheet, Text, View } from "react-native";
import type { JobProgressReport } from "@/records/job-progress";
import { Segments } from "@/screen-kit/choosing/segments";
import { List } from "@/screen-kit/lists/list";
import { type Refetch, useRefresh } from "@/screen-kit/page/use-refresh";
import { Empty } from "@/screen-kit/screen-states";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import { ProgressRow } from "./progress-row";
import { groupOf, inDueOrder, PROGRESS_GROUPS, type ProgressGroup } from "./progress-rules";

interface ProgressBoardProps {
  report: JobProgressReport;
  refetch: Refetch;
  group: ProgressGroup;
  onGroup: (group: ProgressGroup) => void;
}

/** Every open job, by what is done with it. */
export function ProgressBoard({ report, refetch, group, onGroup }: ProgressBoardProps) {
  const theme = useTheme();
  const now = useNow();
  const refresh = useRefresh({ refetch });

  const jobsIn = (key: string) => report.jobs.filter((job) => groupOf(job, report.stations) === key);
  const jobs = inDueOrder(jobsIn(group));
  const late = jobs.filter(({ overdue }) => overdue).length;
  return (
    <View style={styles.board}>
      <View style={styles.groups}>
        <Segments
          options={PROGRESS_GROUPS.map((one) => ({ ...one, count: jobsIn(one.key).length }))}
          value={group}
          onChange={onGroup}
        />
      </View>
      <List
        key={group}
        data={jobs}
        keyExtractor={({ _id }) => _id}
        extraData={[now, report]}
        reuseRows
        renderItem={({ item }) => <ProgressRow job={item} report={report} now={now} />}
        ListHeaderComponent={
          late ? <Text style={[font.subhead, styles.late, { color: theme.danger }]}>{late} late</Text> : null
        }
        empty={<Empty icon="analytics-outline" title="Nothing here right now" />}
        refreshControl={<RefreshControl {...refresh} />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  board: { flex: 1 },
  groups: { paddingVertical: space.md },
  late: { fontWeight: "700", paddingHorizontal: space.lg, paddingBottom: space.sm },
});
