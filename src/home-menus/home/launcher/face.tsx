import { StyleSheet, Text, View } from "react-native";
import type { FeedCounts } from "@/records/access";
import { waitingBehind } from "../../waiting";
import { AppIcon } from "../app-icon";
import { appFor } from "../home-apps";
import type { HomeItem } from "../home-items";
import { flows, type HomeMetrics, type ItemFrame } from "../page-layout";
import type { HomeInk } from "../use-home-ink";
import { Widget } from "../widgets/widget";
import type { WidgetFit } from "../widgets/widget-fit";

interface FaceProps {
  item: HomeItem;
  metrics: HomeMetrics;
  frame: ItemFrame;
  ink: HomeInk;
  counts: FeedCounts;
  fit: WidgetFit;
}

/** How an item looks on its page. */
export function Face({ item, metrics, frame, ink, counts, fit }: FaceProps) {
  const { columns, icon, cell, inset, row } = metrics;
  if (item.kind === "app") {
    const app = appFor(item.app);
    return (
      <View style={styles.app}>
        <AppIcon app={item.app} size={icon} badge={waitingBehind(item.app, counts)} />
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={columns > 3 ? 1.1 : 1.25}
          style={[styles.name, ink.shadow, { maxWidth: cell - 4, color: ink.text }]}
        >
          {app?.short ?? app?.title}
        </Text>
      </View>
    );
  }
  const { widget, size } = item;
  const box = flows(item) ? undefined : { marginHorizontal: inset, marginTop: 6, height: 2 * row - 18 };
  return (
    <View style={box}>
      <Widget widget={widget} size={size} fit={{ ...fit, most: frame.most }} />
    </View>
  );
}

const styles = StyleSheet.create({
  app: { alignItems: "center", gap: 6, paddingTop: 6 },
  name: { fontSize: 12, lineHeight: 16, fontWeight: "500" },
});
