import { useEffect } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import {
  type AndroidUpdateState,
  checkForNewBuild,
  dismissUpdate,
  megabytes,
  startUpdate,
  stopDownloading,
  useAndroidUpdate,
} from "@/app-frame/updates/android-update";
import type { IconName } from "@/platform/icon-name";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";

interface Look {
  icon: IconName;
  words: (update: AndroidUpdateState) => string;
  action?: string;
}

const LOOKS: Record<Exclude<AndroidUpdateState["phase"], "none">, Look> = {
  ready: { icon: "download-outline", words: () => "Zovri has an update.", action: "Update" },
  downloading: {
    icon: "cloud-download-outline",
    words: (update) => `Downloading the update… ${percentDone(update)}%`,
  },
  installing: { icon: "phone-portrait-outline", words: () => "Android is asking you to confirm. Tap Update." },
  "not-installed": { icon: "alert-circle-outline", words: () => "Zovri wasn't updated.", action: "Try again" },
  failed: {
    icon: "alert-circle-outline",
    words: ({ problem }) => problem ?? "The update didn't download.",
    action: "Try again",
  },
};

/** The tab bar stands on the phone's own buttons. */
const ABOVE_TABS = 72;

/** The last byte isn't the end of it, so it never says 100. */
const percentDone = ({ got, bytes }: AndroidUpdateState) =>
  got && bytes ? Math.min(99, Math.floor((got / bytes) * 100)) : 0;

/** Offers a newer version of the app, over every screen or in its place on one, and shows how it comes along. */
export function NewVersionBanner({ inPlace = false }: { inPlace?: boolean }) {
  const theme = useTheme();
  const { bottom } = useSafeAreaInsets();
  const update = useAndroidUpdate();
  const { phase, bytes, dismissed } = update;
  useEffect(() => {
    checkForNewBuild();
  }, []);

  const isDownloading = phase === "downloading";
  if (phase === "none" || (dismissed && !isDownloading)) return null;
  const { icon, words, action } = LOOKS[phase];
  const size = phase === "ready" && megabytes(bytes);
  const ink = { color: theme.primaryText };
  return (
    <View
      style={[
        styles.banner,
        !inPlace && [styles.floating, { bottom: bottom + ABOVE_TABS }],
        { backgroundColor: theme.primaryFill },
      ]}
    >
      <View style={styles.row}>
        <Icon name={icon} size={22} color={theme.primaryText} />
        <View style={styles.words}>
          <Text style={[font.callout, equalDigits, ink]}>{words(update)}</Text>
          {!!size && <Text style={[font.footnote, styles.detail, ink]}>{size}, best on Wi-Fi</Text>}
        </View>
        {!!action && (
          <TapArea onPress={startUpdate} style={styles.action}>
            <Text style={[font.callout, styles.actionWords, ink]}>{action}</Text>
          </TapArea>
        )}
        {phase !== "installing" && (
          <TapArea
            accessibilityLabel={isDownloading ? "Stop downloading" : "Not now"}
            onPress={isDownloading ? stopDownloading : dismissUpdate}
            style={styles.close}
          >
            <Icon name="close" size={20} color={theme.primaryText} />
          </TapArea>
        )}
      </View>
      {isDownloading && (
        <View style={styles.track}>
          <View style={[styles.done, { backgroundColor: theme.primaryText, width: `${percentDone(update)}%` }]} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { borderRadius: 12, paddingVertical: space.xs, paddingLeft: space.md },
  floating: { position: "absolute", left: 12, right: 12, boxShadow: "0 4px 12px #00000040" },
  row: { flexDirection: "row", alignItems: "center" },
  words: { flex: 1, paddingVertical: space.sm, marginLeft: space.md },
  detail: { opacity: 0.8 },
  action: { minHeight: 44, justifyContent: "center", paddingHorizontal: space.sm },
  actionWords: { fontWeight: "700" },
  close: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
  track: {
    height: 4,
    borderRadius: 2,
    marginRight: space.md,
    marginBottom: space.sm,
    backgroundColor: "#FFFFFF4D",
    overflow: "hidden",
  },
  done: { height: 4, borderRadius: 2 },
});
