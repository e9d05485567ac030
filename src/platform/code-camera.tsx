import type { PermissionResponse } from "expo";
import { requireOptionalNativeModule } from "expo";
import { StyleSheet } from "react-native";
import type { CodeCameraProps } from "./code-camera-props";
import type { PhoneAnswer } from "./phone-answer";
import { countAsAsked } from "./work-under-way";

/** A build may lack the camera, and its package can't be loaded then. */
export const canScanCodes = requireOptionalNativeModule("ExpoCamera") !== null;

/** Loaded when a screen first wants it. */
const camera = () => require("expo-camera") as typeof import("expo-camera");

export const cameraAnswer = async (): Promise<PhoneAnswer> =>
  toAnswer(await camera().Camera.getCameraPermissionsAsync());

/** Has the phone ask the user, unless the answer stands already. */
export const askForCamera = async (): Promise<PhoneAnswer> =>
  toAnswer(await countAsAsked(camera().Camera.requestCameraPermissionsAsync()));

const toAnswer = ({ granted, canAskAgain }: PermissionResponse): PhoneAnswer =>
  granted ? "allowed" : canAskAgain ? "no" : "settings";

/** The back camera, reading the codes that job sheets carry. It needs the user's permission first. */
export function CodeCamera({ torch, onCode }: CodeCameraProps) {
  const { CameraView } = camera();
  return (
    <CameraView
      facing="back"
      enableTorch={torch}
      barcodeScannerSettings={{ barcodeTypes: ["qr", "code128", "code39"] }}
      onBarcodeScanned={({ data }) => onCode(data)}
      style={StyleSheet.absoluteFill}
    />
  );
}
