/*
 * Checks `canScan`, `scanCapabilities` and `ScanCamera` against a mocked scanner. Calls made
 * through the ref must reach its camera, and its events must come back to the props as plain news,
 * without the `nativeEvent` wrapping.
 */
import { render } from "@testing-library/react-native";
import { createRef } from "react";
import { roomScanner } from "@/testing/phone/room-scanner";
import { canScan, ScanCamera, scanCapabilities } from "./room-scanner";
import type { ScanCameraHandle } from "./room-scanner-types";

test("a phone scans when its scanner says so, and not when that fails to answer", () => {
  expect(canScan()).toBe(true);
  // `roomPlan` and `lidar` don't count: `ar` alone decides.
  roomScanner.capabilities.mockReturnValueOnce({ ar: false, roomPlan: true, lidar: true });
  expect(canScan()).toBe(false);
  // Not a `Once` this time, since the scanner is asked twice below: directly, and again within
  // `canScan`.
  roomScanner.capabilities.mockImplementation(() => {
    throw new Error("The camera is in use.");
  });
  expect([scanCapabilities(), canScan()]).toEqual([null, false]);
});

test("the camera takes what it is asked and tells what it sees", async () => {
  const onPhoto = jest.fn();
  const camera = createRef<ScanCameraHandle>();
  const quiet = { onProgress: jest.fn(), onProblem: jest.fn(), onFinished: jest.fn() };
  render(<ScanCamera ref={camera} room={false} onPhoto={onPhoto} {...quiet} />);
  await camera.current?.start("file:///documents/scans/local_1");
  await roomScanner.tell("onPhoto", { id: "1", bytes: 5 });
  expect(roomScanner.camera.start).toHaveBeenCalledWith("file:///documents/scans/local_1");
  expect(onPhoto.mock.calls).toEqual([[{ id: "1", bytes: 5 }]]);
});
