import type { CameraViewProps } from "expo-camera";
import { act, useEffect } from "react";
import { View } from "react-native";

/** The phone's camera, what its user lets the app do with it, and the codes that are held before it. */
export const camera = {
  isAllowed: true,
  /** Whether the phone asks its user when the app wants it to; else the way leads through its settings. */
  canAsk: true,
  /** What the user says when they are asked. */
  says: true,
  see: (code: string): Promise<void> =>
    act(async () => mockReader?.({ data: code } as Parameters<typeof mockReader>[0])),
};

let mockReader: CameraViewProps["onBarcodeScanned"];

const mockAnswer = async () => ({ granted: camera.isAllowed, canAskAgain: camera.canAsk });
const mockAsk = async () => {
  if (camera.canAsk) camera.isAllowed = camera.says;
  return mockAnswer();
};

function MockCamera({ onBarcodeScanned, enableTorch, style }: CameraViewProps) {
  useEffect(() => {
    mockReader = onBarcodeScanned;
    return () => {
      mockReader = undefined;
    };
  }, [onBarcodeScanned]);
  return <View accessibilityLabel={enableTorch ? "Camera with its torch on" : "Camera"} style={style} />;
}

jest.mock("expo-camera", () => ({
  CameraView: MockCamera,
  Camera: {
    getCameraPermissionsAsync: () => mockAnswer(),
    requestCameraPermissionsAsync: () => mockAsk(),
  },
}));
