import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { Loaded } from "@/screen-kit/loaded";
import { Tabs } from "@/screen-kit/tabs";
import { OwnProgressView } from "./own-progress-view";
import { ProgressBoard } from "./progress-board";
import type { ProgressGroup } from "./progress-rules";

/** The built-in board among the business's own views. */
const BOARD = "zovri";

/** Where every job is up to: in the business's own views, where it has any, and on the built-in board. */
export function ProgressScreen() {
  const views = useRpc("progress:views").data ?? [];
  // Read from the start, so that the board is there at once for those who turn to it.
  const read = useRpc("reports:jobProgress");
  const [chosen, setChosen] = useState<string>();
  const [group, setGroup] = useState<ProgressGroup>("make");
  const shown = chosen ?? views[0]?.id ?? BOARD;
  const isOwn = views.some(({ id }) => id === shown);
  const tabs = views.length > 0 && (
    <Tabs
      options={[...views.map(({ id, name }) => ({ key: id, label: name })), { key: BOARD, label: "Zovri's" }]}
      value={isOwn ? shown : BOARD}
      onChange={setChosen}
    />
  );
  if (isOwn)
    return (
      <View style={styles.screen}>
        {tabs}
        <OwnProgressView key={shown} id={shown} />
      </View>
    );
  return (
    <Loaded read={read}>
      {(report) => (
        <View style={styles.screen}>
          {tabs}
          <ProgressBoard report={report} refetch={read.refetch} group={group} onGroup={setGroup} />
        </View>
      )}
    </Loaded>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
