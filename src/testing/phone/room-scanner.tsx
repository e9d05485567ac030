import { act, screen } from "@testing-library/react-native";
import type { ScanCameraHandle, ScanCameraProps, ScanCapabilities } from "@/platform/room-scanner-types";

type Events = Omit<ScanCameraProps, "room" | "ref">;

/** A phone's room scanner. What the app asks of it is noted here, and a test says what it sees. */
export const roomScanner = {
  capabilities: jest.fn((): ScanCapabilities => ({ ar: true, roomPlan: true, lidar: true })),
  camera: {
    start: jest.fn(async () => {}),
    pause: jest.fn(async () => {}),
    resume: jest.fn(async () => {}),
    takePhoto: jest.fn(async () => {}),
    finish: jest.fn(async () => {}),
    cancel: jest.fn(async () => {}),
  } satisfies Record<keyof ScanCameraHandle, jest.Mock>,
  tell<Event extends keyof Events>(event: Event, nativeEvent: Parameters<Events[Event]>[0]): Promise<void> {
    const camera = screen.UNSAFE_getByType("ViewManagerAdapter_ZovriRoomScanner" as never);
    return act(async () => camera.props[event]({ nativeEvent }));
  },
};

/** Builds for Android come without a scanner, so only a file that imports this one has it. */
Object.assign(globalThis.expo.modules, {
  ZovriRoomScanner: {
    capabilities: () => roomScanner.capabilities(),
    ViewPrototypes: { ZovriRoomScanner: roomScanner.camera },
  },
});
