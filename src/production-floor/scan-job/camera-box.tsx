import { useState } from "react";
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import { CodeCamera } from "@/platform/code-camera";
import { openAppSettings } from "@/platform/links";
import { Button } from "@/screen-kit/button";
import { useCameraAnswer } from "@/screen-kit/files/use-camera-answer";
import { Icon } from "@/screen-kit/icon";
import { useScreenFocused } from "@/screen-kit/page/screen-focus";
import { Empty } from "@/screen-kit/screen-states";
import { TapArea } from "@/screen-kit/tap-area";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { AimFrame } from "./aim-frame";

interface CameraBoxProps {
  side: number;
  /** Something is being looked up. */
  looking: boolean;
  onScanned: (text: string) => void;
}

/** The camera that reads job sheets, or the way to be allowed to use it. */
export function CameraBox({ side, looking, onScanned }: CameraBoxProps) {
  const theme = useTheme();
  const inFront = useScreenFocused();
  const { answer, ask } = useCameraAnswer();
  const [torch, setTorch] = useState(false);
  if (!answer)
    return (
      <View style={[styles.waiting, { height: side }]}>
        <ActivityIndicator color={theme.primary} />
      </View>
    );
  if (answer !== "allowed")
    return answer === "no" ? (
      <Empty
        icon="camera-outline"
        title="Scan with the camera"
        body="Point the camera at the code on a job sheet and the job opens. Nothing is kept: the camera only reads the code."
        action={<Button label="Use the camera" onPress={ask} />}
      />
    ) : (
      <Empty
        icon="camera-outline"
        title="Zovri needs the camera"
        body="Your phone has the camera turned off for Zovri. Turn it on in Settings, then come back here."
        action={<Button label="Open Settings" kind="secondary" onPress={openAppSettings} />}
      />
    );
  return (
    <View style={styles.camera}>
      <View style={[styles.picture, { width: side, height: side }]}>
        {inFront && <CodeCamera torch={torch} onCode={onScanned} />}
        <AimFrame side={side} />
        {looking && (
          <View style={[StyleSheet.absoluteFill, styles.looking]}>
            <ActivityIndicator size="large" color="#FFFFFF" />
          </View>
        )}
        <TapArea
          accessibilityLabel={torch ? "Turn the torch off" : "Turn the torch on"}
          onPress={() => setTorch(!torch)}
          style={[styles.torch, torch && styles.torchOn]}
        >
          <Icon name={torch ? "flashlight" : "flashlight-outline"} size={22} color={torch ? "#0F172A" : "#FFFFFF"} />
        </TapArea>
      </View>
      <Text style={[font.subhead, styles.hint, { color: theme.muted }]}>
        Point at the code in the top corner of a job sheet: the square code or the barcode.
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  waiting: { alignItems: "center", justifyContent: "center" },
  camera: { alignItems: "center", gap: space.sm },
  picture: { backgroundColor: "#000000", borderRadius: radius.lg, overflow: "hidden" },
  looking: { alignItems: "center", justifyContent: "center", backgroundColor: "#00000059" },
  torch: {
    position: "absolute",
    right: space.md,
    bottom: space.md,
    width: 44,
    height: 44,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: "#00000080",
    borderRadius: radius.pill,
  },
  torchOn: { backgroundColor: "#FFFFFF" },
  hint: { textAlign: "center" },
});
