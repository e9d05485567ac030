import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { openInstallDay } from "@/schedule-sites/install-day/open-install-day";
import { AddRow } from "@/screen-kit/add-row";
import { LongRows } from "@/screen-kit/lists/long-rows";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Row } from "@/screen-kit/row";
import { RowLine, Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import type { InstallDaysReply } from "@/server-calls/line-installs";
import { groupWords, type InstallGroup, installGroups, lineWords, sectionTitle } from "./install-groups";
import { openLineInstall } from "./open-line-install";
import { dayParams, lineParams } from "./sheet-params";

interface InstallDaysProps {
  jobId: string;
  canEdit: boolean;
}

/** The job's install days and bump outs, with the lines on each. */
export function InstallDays({ jobId, canEdit }: InstallDaysProps) {
  const { data } = useRpc("lineInstalls:forJob", { jobId });
  usePushesOn(!!data);
  const { muted } = useTheme();
  if (!data) return null;
  const { days = [] } = data;
  const groups = installGroups(data);
  if (!data.lines.length && !days.length && !canEdit) return null;
  return (
    <Section title={sectionTitle(days)}>
      <Rows>
        {groups.map((group) => (
          <Group key={group.day?.id ?? ""} jobId={jobId} group={group} reply={data} canEdit={canEdit} />
        ))}
        {canEdit && (
          <AddRow
            title={days.length ? "Add another install day" : "Add the install day"}
            onPress={() => openInstallDay({ jobId })}
          />
        )}
        {canEdit && days.length > 0 && (
          <AddRow
            title="Add bump out"
            subtitle="When it comes down, even the same day"
            onPress={() => openInstallDay({ jobId, kind: "bump_out" })}
          />
        )}
        {!canEdit && !groups.length && (
          <Text style={[font.callout, styles.none, { color: muted }]}>No install day yet.</Text>
        )}
      </Rows>
    </Section>
  );
}

interface GroupProps extends InstallDaysProps {
  group: InstallGroup;
  reply: InstallDaysReply;
}

function Group({ jobId, group, reply, canEdit }: GroupProps) {
  const now = useNow();
  const { day, lines } = group;
  const { days = [] } = reply;
  return (
    <>
      <Row
        {...groupWords(group, days.length, now)}
        bold
        whole
        onPress={canEdit && day ? () => openInstallDay(dayParams(jobId, day, days)) : undefined}
      />
      {lines.length > 0 && (
        <View style={styles.lines}>
          <LongRows
            data={lines}
            keyExtractor={({ itemId, stepId }) => `${itemId} ${stepId}`}
            renderItem={({ item: line }) => (
              <Row
                {...lineWords(line, group, reply.lines)}
                whole
                onPress={canEdit ? () => openLineInstall(lineParams(jobId, line, day, reply)) : undefined}
              />
            )}
          />
          <RowLine edge="top" />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  none: { paddingHorizontal: space.lg, paddingVertical: space.md },
  lines: { marginLeft: space.lg },
});
