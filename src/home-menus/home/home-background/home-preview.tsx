import { StyleSheet, View } from "react-native";
import { useTheme } from "@/screen-kit/theme";
import { AppIcon } from "../app-icon";
import type { HomeItem, HomePage } from "../home-items";
import type { Columns } from "../kept-home";
import { type HomeMetrics, type ItemFrame, layOut, metricsFor } from "../page-layout";
import { WallpaperView } from "../wallpaper-view";
import { presetFor, type Wallpaper } from "../wallpapers";

/** The phone in the picture, and how small it is drawn. */
const PHONE = { width: 390, height: 760, page: 620 };
const SCALE = 0.48;
const EDGE = 4;
const PAGE_HEIGHT = PHONE.page * SCALE;

interface HomePreviewProps {
  wallpaper: Wallpaper;
  columns: Columns;
  /** What is on the first page. */
  items: HomePage;
}

/** A small picture of Home with what has been chosen. */
export function HomePreview({ wallpaper, columns, items }: HomePreviewProps) {
  const { text, faint } = useTheme();
  const preset = presetFor(wallpaper);
  const ink = preset && !preset.colours ? faint : "rgba(255, 255, 255, 0.85)";
  const metrics = metricsFor(PHONE.width, columns);
  const { frames } = layOut(items, metrics, new Map(), PHONE.page);
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel="How Home looks with this background"
      style={[styles.phone, { borderColor: text }]}
    >
      <WallpaperView wallpaper={wallpaper} />
      <View style={[styles.greeting, { backgroundColor: ink }]} />
      <View style={[styles.date, { backgroundColor: ink }]} />
      <View style={styles.page}>
        {items.map((item) => {
          const frame = frames.get(item.id);
          if (!frame || frame.y * SCALE > PAGE_HEIGHT) return null;
          return <Mark key={item.id} item={item} frame={frame} metrics={metrics} ink={ink} />;
        })}
      </View>
    </View>
  );
}

interface MarkProps {
  item: HomeItem;
  frame: ItemFrame;
  metrics: HomeMetrics;
  ink: string;
}

function Mark({ item, frame: { x, y, w }, metrics: { inset, icon, row }, ink }: MarkProps) {
  const { card } = useTheme();
  const inGrid = { left: (x + inset) * SCALE, top: (y + 6) * SCALE };
  if (item.kind === "app")
    return (
      <View style={[styles.app, inGrid]}>
        <AppIcon app={item.app} size={icon * SCALE} />
        <View style={[styles.name, { width: icon * SCALE * 0.7, backgroundColor: ink }]} />
      </View>
    );
  const place =
    item.size === "list" || item.size === "bar"
      ? { left: x * SCALE, top: y * SCALE, width: w * SCALE, height: (item.size === "list" ? 150 : 62) * SCALE }
      : { ...inGrid, width: (w - 2 * inset) * SCALE, height: (2 * row - 18) * SCALE };
  return <View style={[styles.widget, place, { backgroundColor: card }]} />;
}

const bar = { position: "absolute", left: 14, borderRadius: 4 } as const;

const styles = StyleSheet.create({
  phone: {
    alignSelf: "center",
    width: PHONE.width * SCALE + 2 * EDGE,
    height: PHONE.height * SCALE,
    borderWidth: EDGE,
    borderRadius: 30,
    overflow: "hidden",
  },
  greeting: { ...bar, top: 22, width: 84, height: 7 },
  date: { ...bar, top: 34, width: 54, height: 5, opacity: 0.7 },
  page: { position: "absolute", left: 0, right: 0, top: 46, height: PAGE_HEIGHT, overflow: "hidden" },
  app: { position: "absolute", alignItems: "center", gap: 3 },
  name: { height: 3, borderRadius: 2 },
  widget: { position: "absolute", borderRadius: 10, opacity: 0.92 },
});
