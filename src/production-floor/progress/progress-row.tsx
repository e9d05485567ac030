import { StyleSheet, Text, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import type { JobProgressReport, ProgressJob } from "@/records/job-progress";
import type { Instant } from "@/records/time";
import { Dot } from "@/screen-kit/dot";
import { FlowingText } from "@/screen-kit/flowing-text";
import { Icon } from "@/screen-kit/icon";
import { ProgressBar } from "@/screen-kit/progress-bar";
import { TapBox } from "@/screen-kit/tap-box";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { money } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { JobDots } from "./job-dots";
import { colourOf, dueWords, isBeingMade, madeShare, upTo } from "./progress-rules";

interface ProgressRowProps {
  job: ProgressJob;
  report: JobProgressReport;
  now: Instant;
}

/** One job on the board: what it is, where it is up to and when it is due. */
export function ProgressRow({ job, report: { stations, pricing }, now }: ProgressRowProps) {
  const theme = useTheme();
  const { _id: id, code, name, customer, overdue, onHold } = job;
  const made = isBeingMade(job) && job.total > 0 ? Math.round(madeShare(job, stations) * 100) : undefined;
  const words = upTo(job, stations);
  const due = dueWords(job, now) ?? "No date";
  const said = [code, name, customer, words, made !== undefined && `${made}% made`, due, onHold && "on hold"];
  return (
    <TapBox accessibilityLabel={joined(said, ", ")} onPress={() => openJob(id)} style={styles.row}>
      <View style={[styles.line, styles.top]}>
        <Text style={[font.subhead, equalDigits, { color: theme.muted }]}>{code}</Text>
        <Text numberOfLines={1} style={[font.body, styles.grow, styles.bold, { color: theme.text }]}>
          {name}
        </Text>
        {onHold && <Icon name="pause-circle" size={18} color={theme.danger} />}
        <Text style={[font.subhead, overdue && styles.bold, { color: overdue ? theme.danger : theme.muted }]}>
          {due}
        </Text>
      </View>
      <Text style={[font.subhead, { color: theme.muted }]}>{customer || "No customer"}</Text>
      <View style={styles.line}>
        <Dot color={colourOf(job, stations)} />
        <FlowingText style={[font.subhead, styles.grow, { color: theme.text }]}>{words}</FlowingText>
        <HowFar job={job} made={made} pricing={pricing} />
      </View>
    </TapBox>
  );
}

/** The job's way as dots, else how much of it is made, else what it is worth. */
function HowFar({ job, made, pricing }: { job: ProgressJob; made?: number; pricing?: boolean }) {
  const theme = useTheme();
  const words = [font.subhead, equalDigits, { color: theme.muted }];
  if (isBeingMade(job) && job.track?.length) return <JobDots track={job.track} />;
  if (made !== undefined)
    return (
      <View style={styles.made}>
        <View style={styles.bar}>
          <ProgressBar percent={made} color={theme.success} />
        </View>
        <Text style={words}>{made}%</Text>
      </View>
    );
  return pricing && job.value ? <Text style={words}>{money(job.value)}</Text> : null;
}

const styles = StyleSheet.create({
  row: { gap: 3, paddingHorizontal: space.lg, paddingVertical: space.md },
  line: { flexDirection: "row", alignItems: "center", gap: space.sm },
  top: { alignItems: "baseline" },
  grow: { flex: 1 },
  bold: { fontWeight: "700" },
  made: { flexDirection: "row", alignItems: "center", gap: space.sm },
  bar: { width: 80 },
});
