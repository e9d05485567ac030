import { useLocalSearchParams } from "expo-router";
import { StyleSheet, Text, View } from "react-native";
import { refreshOtherReads } from "@/app-frame/reading/query-cache";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { JobChange } from "@/records/entities";
import { FlowingText } from "@/screen-kit/flowing-text";
import { List } from "@/screen-kit/lists/list";
import { Loaded } from "@/screen-kit/loaded";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Empty } from "@/screen-kit/screen-states";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { ago } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { DeletedJob } from "../actions/deleted-job";
import { takeBack } from "./take-back";

/** Everything that was changed on a job, newest first, with a way to take it back. */
export function JobHistory() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const read = useRpc("entities:getDetail", { entityId: id });
  const refresh = useRefresh(read, [{ refetch: () => refreshOtherReads("entities:getDetail") }]);
  const undoable = useRpc("undo:forActivity", { entityId: id }).data ?? {};
  const { muted } = useTheme();
  return (
    <Loaded read={read} gone={<DeletedJob jobId={id} />}>
      {({ entity, timeline }) => (
        <List
          data={[...timeline].sort((a, b) => b.at - a.at)}
          keyExtractor={({ _id }) => _id}
          renderItem={({ item }) => <ChangeRow jobId={id} change={item} undoable={!!undoable[item._id]} />}
          extraData={undoable}
          ListHeaderComponent={<Text style={[font.subhead, styles.job, { color: muted }]}>{entity.name}</Text>}
          empty={
            <Empty
              icon="time-outline"
              title="Nothing has changed yet"
              body="Every change to the job, its lines and its dates shows here, with who made it."
            />
          }
          {...refresh}
          refreshing={read.isRefetching}
        />
      )}
    </Loaded>
  );
}

interface ChangeRowProps {
  jobId: string;
  change: JobChange;
  undoable: boolean;
}

function ChangeRow({ jobId, change, undoable }: ChangeRowProps) {
  const { summary, at, actorRef } = change;
  const theme = useTheme();
  const now = useNow();
  const { run, busy } = useAction(() => takeBack(jobId, change));
  return (
    <View style={[styles.change, { backgroundColor: theme.card }]}>
      <View style={styles.words}>
        <Text style={[font.body, { color: theme.text }]}>{summary}</Text>
        <FlowingText style={[font.subhead, { color: theme.muted }]}>
          {joined([actorRef?.name, ago(at, now)])}
        </FlowingText>
      </View>
      {undoable && (
        <TextAction
          label="Undo"
          accessibilityLabel={`Take back: ${summary}`}
          icon="arrow-undo-outline"
          busy={busy}
          onPress={run}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  job: { paddingHorizontal: space.lg, paddingVertical: space.md },
  change: { ...parts.row, flexDirection: "row", alignItems: "center" },
  words: { flex: 1, gap: 1 },
});
