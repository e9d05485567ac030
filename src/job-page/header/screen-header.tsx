import { Stack } from "expo-router/stack";
import { StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useJobCode } from "@/app-frame/roles";
import type { JobRecord } from "@/records/jobs";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits, thumbHigh } from "@/screen-kit/theme-tokens";
import { jobTitle } from "./job-title";

interface ScreenHeaderProps {
  job: JobRecord;
  onHold: boolean;
  /** How many the assistant has for the job as a whole. */
  suggestions: number;
  onActions: () => void;
  busy: boolean;
}

/** Puts the job's numbers and its actions into the bar above the page. */
export function ScreenHeader({ job, onHold, ...buttons }: ScreenHeaderProps) {
  const { number, stage, status, attributes } = job;
  const code = useJobCode()({ number, stage, status, onHold });
  const headerRight = () => <HeaderActions jobId={job._id} {...buttons} />;
  return <Stack.Screen options={{ title: jobTitle(code, attributes?.quote_number), headerRight }} />;
}

type HeaderActionsProps = Pick<ScreenHeaderProps, "suggestions" | "onActions" | "busy"> & { jobId: string };

function HeaderActions({ jobId, suggestions, onActions, busy }: HeaderActionsProps) {
  const { primary } = useTheme();
  const words = [font.body, styles.words, { color: primary }];
  return (
    <View style={styles.actions}>
      {suggestions > 0 && (
        <TapArea
          accessibilityLabel={`Suggestions: ${suggestions}`}
          onPress={() => openScreen("/jobs/suggestions", { jobId })}
          style={styles.suggestions}
        >
          <Icon name="sparkles" size={18} color={primary} />
          <Text style={[words, equalDigits]}>{suggestions}</Text>
        </TapArea>
      )}
      <TextAction
        label="Actions"
        accessibilityLabel="Actions for this job: hold, copy, template, archive"
        busy={busy}
        onPress={onActions}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  actions: { flexDirection: "row", alignItems: "center", gap: space.lg, paddingHorizontal: space.sm },
  suggestions: { ...thumbHigh(font.body.lineHeight), flexDirection: "row", alignItems: "center", gap: space.xs },
  words: { fontWeight: "600" },
});
