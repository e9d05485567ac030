import { requireNativeView, requireOptionalNativeModule } from "expo";
import type { Ref } from "react";
import { StyleSheet, type ViewProps } from "react-native";
import type { ScanCameraHandle, ScanCameraProps, ScanCapabilities } from "./room-scanner-types";

const NAME = "ZovriRoomScanner";

/** The phone's room scanner. Builds for Android and the browser come without it. */
const scanner = requireOptionalNativeModule<{ capabilities(): ScanCapabilities }>(NAME);

/** What the phone's room scanner can do, or null when there is none that answers. */
export function scanCapabilities(): ScanCapabilities | null {
  try {
    return scanner?.capabilities() ?? null;
  } catch {
    return null;
  }
}

/** Whether this phone can scan a room. Quick enough to be asked at each drawing. */
export const canScan = (): boolean => scanCapabilities()?.ar === true;

type Told<Props> = {
  [Event in keyof Props]: Props[Event] extends (news: infer News) => void
    ? (event: { nativeEvent: News }) => void
    : Props[Event];
};
type NativeCameraProps = Told<Omit<ScanCameraProps, "ref">> & ViewProps & { ref?: Ref<ScanCameraHandle> };

const NativeCamera = scanner && requireNativeView<NativeCameraProps>(NAME);

/** What the room scanner sees. Without a scanner it is empty, and has nothing to hand to `ref`. */
export function ScanCamera({ room, onProgress, onPhoto, onProblem, onFinished, ref }: ScanCameraProps) {
  if (!NativeCamera) return null;
  return (
    <NativeCamera
      ref={ref}
      room={room}
      onProgress={({ nativeEvent }) => onProgress(nativeEvent)}
      onPhoto={({ nativeEvent }) => onPhoto(nativeEvent)}
      onProblem={({ nativeEvent }) => onProblem(nativeEvent)}
      onFinished={({ nativeEvent }) => onFinished(nativeEvent)}
      style={StyleSheet.absoluteFill}
    />
  );
}
