/*
 * Floats a bar over the top of the camera picture with a close button and a running clock, and
 * under it a line of advice. `clockWords` and `bannerOf` make the texts from the scanner's latest
 * progress. The close button does nothing but call `onClose`, though its spoken label warns when a
 * scan would be thrown away.
 */
import { StyleSheet, Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { ScanProgress } from "@/platform/room-scanner-types";
import { Announced } from "@/screen-kit/announced";
import { Dot } from "@/screen-kit/dot";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { font, radius, space } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { bannerOf, clockWords } from "./scan-words";
import type { Step } from "./use-room-scan";

interface ScanTopProps {
  step: Step;
  progress?: ScanProgress;
  problem?: string;
  onClose: () => void;
}

/** The way out, how long the scan runs, and advice while it does. */
export function ScanTop({ step, progress, problem, onClose }: ScanTopProps) {
  const { top } = useSafeAreaInsets();
  // Advice makes sense only while the phone is being moved about, so a problem left over from
  // another step isn't shown here. The clock is less strict: it appears after "ready" as soon as
  // there is progress, and stays during saving.
  const banner = step === "scanning" ? bannerOf(progress, problem) : undefined;
  return (
    <View style={[styles.top, { top: top + space.sm }]}>
      <View style={styles.bar}>
        <TapArea
          accessibilityLabel={step === "scanning" ? "Throw this scan away" : "Close"}
          onPress={onClose}
          style={styles.close}
        >
          <Icon name="close" size={24} color="#FFFFFF" />
        </TapArea>
        {step !== "ready" && progress && (
          <View style={styles.clock}>
            <Dot color={progress.paused ? "#f5b400" : "#ff453a"} />
            <Text style={[font.headline, equalDigits, styles.words]}>{clockWords(progress)}</Text>
          </View>
        )}
      </View>
      {banner && (
        <Announced style={styles.banner}>
          <Icon name={banner.isTrouble ? "alert-circle" : "information-circle"} size={20} color="#FFFFFF" />
          <Text style={[font.callout, styles.words, styles.advice]}>{banner.words}</Text>
        </Announced>
      )}
    </View>
  );
}

/**
 * Shared by the bar, the close button and the gap under them, so the three change together.
 */
const BAR_HEIGHT = 44;

/**
 * The gap makes the banner start 64 below the safe area: `space.sm` above the bar, the bar's 44,
 * then whatever is left. With a `space.sm` of 8, for example, that is 12. "box-none" lets touches
 * beside the buttons through to what lies beneath, and the close button is placed absolutely so
 * that the clock stays centred.
 */
const styles = StyleSheet.create({
  top: {
    position: "absolute",
    left: space.lg,
    right: space.lg,
    gap: 64 - space.sm - BAR_HEIGHT,
    pointerEvents: "box-none",
  },
  bar: { height: BAR_HEIGHT, alignItems: "center", justifyContent: "center", pointerEvents: "box-none" },
  close: {
    position: "absolute",
    left: 0,
    width: BAR_HEIGHT,
    height: BAR_HEIGHT,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.pill,
    backgroundColor: "#000000A6",
  },
  clock: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.sm,
    paddingHorizontal: space.md,
    paddingVertical: space.xs,
    borderRadius: radius.pill,
    backgroundColor: "#000000A6",
  },
  words: { color: "#FFFFFF" },
  banner: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.sm,
    padding: space.md,
    borderRadius: radius.md,
    backgroundColor: "#000000A6",
  },
  advice: { flex: 1 },
});
