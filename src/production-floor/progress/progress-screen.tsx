import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useRpc } from "@/app-frame/use-rpc";
import { Tabs } from "@/screen-kit/tabs";
import { OwnProgressView } from "./own-progress-view";
import { ProgressBoard } from "./progress-board";

/** The built-in board among the business's own views. */
const BOARD = "zovri";

/** Where every job is up to: in the business's own views, where it has any, and on the built-in board. */
export function ProgressScreen() {
  const views = useRpc("progress:views").data ?? [];
  const [chosen, choose] = useState<string>();
  const shown = chosen ?? views[0]?.id ?? BOARD;
  const isOwn = views.some(({ id }) => id === shown);
  return (
    <View style={styles.screen}>
      {views.length > 0 && (
        <Tabs
          options={[...views.map(({ id, name }) => ({ key: id, label: name })), { key: BOARD, label: "Zovri's" }]}
          value={isOwn ? shown : BOARD}
          onChange={choose}
        />
      )}
      {isOwn ? <OwnProgressView key={shown} id={shown} /> : <ProgressBoard />}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
