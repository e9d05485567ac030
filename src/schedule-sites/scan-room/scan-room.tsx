/*
 * Puts the camera at the bottom of a stack of layers and chooses what lies over it by `step`: the
 * start sheet when "ready", the controls afterwards, and the saving cover on top of those while
 * "saving". `useRoomScan` holds the scan itself. Its `camera` ref and `events` go to `ScanCamera`,
 * and the rest feeds the panels.
 */
import { useLocalSearchParams } from "expo-router";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { ScanCamera, scanCapabilities } from "@/platform/room-scanner";
import type { ScanPlace } from "@/records/venue-scans";
import { useBackButton } from "@/screen-kit/page/use-back-button";
import { SavingCover } from "./saving-cover";
import { ScanControls } from "./scan-controls";
import { ScanTop } from "./scan-top";
import { StartSheet } from "./start-sheet";
import { useRoomScan } from "./use-room-scan";

/** The phone's room scanner over the whole screen, with what a scan needs over its picture. */
export function ScanRoom() {
  const { venueId, venueName, zoneId, zoneName } = useLocalSearchParams<ScanPlace>();
  const place = { venueId, venueName, zoneId, zoneName };
  const can = scanCapabilities();
  // Starts switched on where the phone can do it, and off when `can` is missing. Only the start
  // sheet changes it, so it stays as it is once scanning begins.
  const [findsWalls, setFindsWalls] = useState(!!can?.roomPlan);
  const { camera, events, ...scan } = useRoomScan(place);
  const { step, progress, problem } = scan;
  // Back is claimed only during a scan, and then takes the same way out as the cross.
  useBackButton(step === "scanning", scan.close);
  return (
    <View style={styles.ground}>
      <ScanCamera ref={camera} room={findsWalls} {...events} />
      <ScanTop step={step} progress={progress} problem={problem} onClose={scan.close} />
      {step === "ready" ? (
        <StartSheet
          place={place}
          can={can}
          findsWalls={findsWalls}
          onFindsWalls={setFindsWalls}
          starting={scan.starting}
          onStart={scan.start}
        />
      ) : (
        <ScanControls {...scan} />
      )}
      {step === "saving" && <SavingCover progress={progress} />}
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, justifyContent: "flex-end", backgroundColor: "#000000" },
});
