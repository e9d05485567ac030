/*
 * Draws the panel under the camera picture: the scan's figures, the buttons for pausing, taking a
 * photo and finishing, and a message about the photo just saved. The buttons only call back to the
 * owner of the scan; what they look like follows from the `step` and `progress` that come back as
 * props. The one state kept here is which photo is being named, and that opens `NameView` over the
 * panel.
 */
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { IconName } from "@/platform/icon-name";
import type { ScanProgress } from "@/platform/room-scanner-types";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { TapTarget } from "@/screen-kit/tap-target";
import { font, radius, space } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { NameView } from "./name-view";
import { figuresOf } from "./scan-words";
import type { Step } from "./use-room-scan";

interface ScanControlsProps {
  step: Step;
  /**
   * Names the kept scan in which `NameView` looks up the photo and stores its name.
   */
  localId: string;
  progress?: ScanProgress;
  /** The view that was just saved, and how many there are. */
  savedPhoto?: { id: string; count: number };
  /**
   * One callback for both directions, as the same button pauses and resumes.
   */
  pauseOrCarryOn: () => void;
  takePhoto: () => void;
  finish: () => void;
}

/** What a thumb does while the phone looks round the room. */
export function ScanControls(props: ScanControlsProps) {
  const { step, localId, progress, savedPhoto, pauseOrCarryOn, takePhoto, finish } = props;
  const { bottom } = useSafeAreaInsets();
  // The id is copied when "Name it" is tapped. `savedPhoto` may vanish or move on to a newer photo
  // while the sheet is open, and the name must still land on the photo that was tapped. Undefined
  // means the sheet is closed.
  const [naming, setNaming] = useState<string>();
  // In any other step all three buttons are off, so a scan that is being saved can't be paused or
  // finished a second time.
  const isScanning = step === "scanning";
  // Follows the scanner's report and not the tap: after "Pause" the button reads "Carry on" only
  // once a report with `paused` has come in. Without a report the scan counts as running. Pausing
  // also turns the shutter off, but leaves "Done" usable.
  const isPaused = !!progress?.paused;
  return (
    <View style={[styles.panel, { paddingBottom: bottom + space.lg }]}>
      {savedPhoto && <SavedPhoto count={savedPhoto.count} onName={() => setNaming(savedPhoto.id)} />}
      <View style={styles.figures}>
        {figuresOf(progress).map(({ label, value }) => (
          <View key={label} accessible accessibilityLabel={`${label}, ${value}`} style={styles.figure}>
            <Text style={[font.callout, equalDigits, styles.value]}>{value}</Text>
            <Text style={[font.caption, styles.label]}>{label}</Text>
          </View>
        ))}
      </View>
      <View style={styles.buttons}>
        <SideButton
          icon={isPaused ? "play" : "pause"}
          label={isPaused ? "Carry on" : "Pause"}
          disabled={!isScanning}
          onPress={pauseOrCarryOn}
        />
        <Shutter disabled={!isScanning || isPaused} onPress={takePhoto} />
        <SideButton
          icon="checkmark-done"
          label="Done"
          spoken="Finish the scan"
          disabled={!isScanning}
          onPress={finish}
        />
      </View>
      {naming !== undefined && <NameView localId={localId} photoId={naming} onClose={() => setNaming(undefined)} />}
    </View>
  );
}

/**
 * The whole message is one button, read aloud as, for example, "Photo 2 saved. Name it".
 */
const SavedPhoto = ({ count, onName }: { count: number; onName: () => void }) => (
  <TapArea accessibilityLabel={`Photo ${count} saved. Name it`} onPress={onName} style={styles.saved}>
    <Icon name="checkmark-circle" size={20} color="#30d158" />
    <Text style={[font.callout, styles.ink]}>{`Photo ${count} saved`}</Text>
    <Text style={[font.callout, styles.ink, styles.bold]}>Name it</Text>
  </TapArea>
);

interface SideButtonProps {
  icon: IconName;
  label: string;
  /**
   * What a screen reader says when the visible label is too short to explain itself: "Done" is
   * spoken as "Finish the scan". Left out, the label is spoken.
   */
  spoken?: string;
  disabled: boolean;
  onPress: () => void;
}

const SideButton = ({ icon, label, spoken = label, disabled, onPress }: SideButtonProps) => (
  <TapArea
    accessibilityLabel={spoken}
    disabled={disabled}
    onPress={onPress}
    style={[styles.side, disabled && styles.off]}
  >
    <Icon name={icon} size={26} color="#FFFFFF" />
    <Text style={[font.footnote, styles.ink]}>{label}</Text>
  </TapArea>
);

/**
 * While it is pressed the button shrinks to 0.92 of its size, so the 82 wide ring looks about 75
 * wide.
 */
const Shutter = ({ disabled, onPress }: { disabled: boolean; onPress: () => void }) => (
  <TapTarget
    accessibilityLabel="Save this view as a photo"
    disabled={disabled}
    onPress={onPress}
    style={({ pressed }) => [styles.ring, disabled && styles.off, pressed && styles.pressed]}
  >
    <View style={styles.disc}>
      <Icon name="camera" size={28} color="#000000" />
    </View>
  </TapTarget>
);

/**
 * The shutter's sizes depend on each other: the ring is 82 wide with a border of 4, which leaves
 * 74 inside, and the disc of 66 keeps a gap of 4 all round. Colours are fixed whites and blacks,
 * since they have to show up on the camera picture whatever the theme is.
 */
const styles = StyleSheet.create({
  panel: { gap: space.lg, paddingTop: space.lg, paddingHorizontal: space.lg, backgroundColor: "#000000A6" },
  ink: { color: "#FFFFFF" },
  bold: { fontWeight: "700" },
  value: { color: "#FFFFFF", fontWeight: "600", textAlign: "center" },
  label: { color: "#FFFFFFB3", textAlign: "center" },
  saved: {
    minHeight: 44,
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "center",
    gap: space.sm,
    paddingHorizontal: space.lg,
    borderRadius: radius.pill,
    backgroundColor: "#FFFFFF2E",
  },
  figures: { flexDirection: "row", gap: space.xs },
  figure: { flex: 1, alignItems: "center" },
  buttons: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  side: { width: 88, minHeight: 56, alignItems: "center", justifyContent: "center", gap: 2 },
  off: { opacity: 0.4 },
  ring: {
    width: 82,
    height: 82,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 4,
    borderColor: "#FFFFFF",
    borderRadius: radius.pill,
  },
  pressed: { transform: [{ scale: 0.92 }] },
  disc: {
    width: 66,
    height: 66,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.pill,
    backgroundColor: "#FFFFFF",
  },
});
