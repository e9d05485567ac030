import { router, useLocalSearchParams } from "expo-router";
import { useEffect } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { JobLevelSuggestion } from "@/records/job-suggestions";
import { Icon } from "@/screen-kit/icon";
import { Loaded } from "@/screen-kit/loaded";
import { OnlyFor } from "@/screen-kit/only-for";
import { Page } from "@/screen-kit/page/page";
import { useRowsLeave } from "@/screen-kit/page/page-top";
import { useLeaveScreen } from "@/screen-kit/page/use-leave-screen";
import { font, space, useTheme } from "@/screen-kit/theme";
import { JobLevelCard } from "@/work-intake/job-suggestions/job-level-card";
import { KNOWS_KINDS } from "@/work-intake/job-suggestions/job-suggestions";

/** What the assistant proposes for one job as a whole. */
export function JobSuggestions() {
  const { jobId } = useLocalSearchParams<{ jobId?: string }>();
  if (!jobId) return <NothingLeft />;
  return (
    <OnlyFor may={({ lead, editJobs }) => lead || editJobs} others={<NothingLeft />}>
      <Suggestions jobId={jobId} />
    </OnlyFor>
  );
}

function Suggestions({ jobId }: { jobId: string }) {
  const read = useRpc("jobSuggestions:job", { jobId, knows: KNOWS_KINDS });
  return (
    <Loaded read={read}>
      {(suggestions) =>
        suggestions.length ? (
          <Page onSheet>
            <Cards suggestions={suggestions} />
          </Page>
        ) : (
          <NothingLeft />
        )
      }
    </Loaded>
  );
}

function Cards({ suggestions }: { suggestions: JobLevelSuggestion[] }) {
  const { muted } = useTheme();
  // The next one has a button in the same place, and what it starts can't always be taken back.
  useRowsLeave(suggestions.length);
  return (
    <>
      {suggestions.map((suggestion) => (
        <JobLevelCard key={suggestion.id} suggestion={suggestion} />
      ))}
      <Text style={[font.footnote, styles.centred, { color: muted }]}>
        Zovri only suggests. Nothing changes until you press a button.
      </Text>
    </>
  );
}

/** Long enough to be read. */
const CLOSES_AFTER = 1_800;

function NothingLeft() {
  const { faint, muted } = useTheme();
  const leave = useLeaveScreen();
  useEffect(() => {
    const timer = setTimeout(() => router.canGoBack() && leave(), CLOSES_AFTER);
    return () => clearTimeout(timer);
  }, [leave]);
  return (
    <View style={styles.nothing}>
      <Icon name="checkmark-circle-outline" size={40} color={faint} />
      <Text style={[font.callout, styles.centred, { color: muted }]}>Nothing to look at.</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { textAlign: "center" },
  // At the top, since the lower part of a half-open sheet is out of sight.
  nothing: { alignItems: "center", gap: space.sm, padding: space.xxl },
});
