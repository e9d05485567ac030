import { StyleSheet, Text, View } from "react-native";
import { Icon } from "../icon";
import { ProgressBar } from "../progress-bar";
import { TapArea } from "../tap-area";
import { font, radius, space, useTheme } from "../theme";
import { equalDigits } from "../theme-tokens";
import { type LongDownload, useLongDownloads } from "./long-downloads";

/**
 * Shows the files that are taking their time to come, and stops them. It lies over every screen; an overlay of the
 * phone's own lies over it in turn, so one that shares files holds a strip itself.
 */
export function DownloadStrip() {
  const downloads = useLongDownloads();
  if (downloads.length === 0) return null;
  return (
    <View pointerEvents="box-none" style={styles.place}>
      {downloads.map((download) => (
        <Strip key={download.key} download={download} />
      ))}
    </View>
  );
}

function Strip({ download }: { download: LongDownload }) {
  const { name, bytes, total, stop } = download;
  const theme = useTheme();
  const percent = total > 0 ? Math.min(99, Math.floor((bytes / total) * 100)) : undefined;
  return (
    <View style={[styles.strip, { backgroundColor: theme.card, borderColor: theme.border }]}>
      <View style={styles.row}>
        <Icon name="cloud-download-outline" size={22} color={theme.primary} />
        <View accessible aria-live="polite" accessibilityLabel={`Getting ${name}`} style={styles.words}>
          <Text numberOfLines={1} ellipsizeMode="middle" style={[font.callout, styles.name, { color: theme.text }]}>
            {name}
          </Text>
          <Text style={[font.footnote, equalDigits, { color: theme.muted }]}>{howFar(bytes, percent)}</Text>
        </View>
        <TapArea accessibilityLabel={`Stop getting ${name}`} onPress={stop} style={styles.stop}>
          <Text style={[font.callout, styles.name, { color: theme.primary }]}>Stop</Text>
        </TapArea>
      </View>
      <ProgressBar percent={percent ?? 0} height={3} />
    </View>
  );
}

function howFar(bytes: number, percent: number | undefined): string {
  if (bytes === 0) return "Getting it…";
  return percent === undefined ? `Getting it… ${(bytes / 1_000_000).toFixed(1)} MB so far` : `Getting it… ${percent}%`;
}

const styles = StyleSheet.create({
  place: { position: "absolute", left: space.md, right: space.md, bottom: 96, gap: space.sm },
  strip: {
    borderRadius: radius.lg,
    borderWidth: StyleSheet.hairlineWidth,
    boxShadow: "0 4px 16px #00000033",
    overflow: "hidden",
  },
  row: { flexDirection: "row", alignItems: "center", gap: space.md, paddingLeft: space.lg, paddingVertical: space.sm },
  words: { flex: 1 },
  name: { fontWeight: "600" },
  stop: { minHeight: 44, justifyContent: "center", paddingHorizontal: space.lg },
});
