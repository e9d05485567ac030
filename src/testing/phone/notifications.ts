import * as Notifications from "expo-notifications";
import { sharedValue, useShared } from "@/platform/shared-value";

/**
 * Notifications of a phone that lets the app show them. A test that says otherwise does so through the package's own
 * functions.
 */
jest.mock("expo-notifications", () => ({
  AndroidImportance: { HIGH: 6, MAX: 7 },
  setNotificationHandler: jest.fn(),
  setNotificationChannelAsync: jest.fn(async () => null),
  getPermissionsAsync: jest.fn(async () => ({ granted: true })),
  requestPermissionsAsync: jest.fn(async () => ({ granted: true })),
  getExpoPushTokenAsync: jest.fn(async () => ({ type: "expo", data: "push-token-1" })),
  addNotificationReceivedListener: jest.fn(() => ({ remove: jest.fn() })),
  registerTaskAsync: jest.fn(async () => null),
  useLastNotificationResponse: jest.fn(),
  getLastNotificationResponse: jest.fn(),
  clearLastNotificationResponse: jest.fn(),
}));

/** The phone keeps the last tap until the app has it forgotten. */
const lastTap = sharedValue<object | null>(null);
jest.mocked(Notifications.useLastNotificationResponse).mockImplementation(() => useShared(lastTap) as never);
jest.mocked(Notifications.getLastNotificationResponse).mockImplementation(() => lastTap.get() as never);
jest.mocked(Notifications.clearLastNotificationResponse).mockImplementation(() => lastTap.set(null));

export const tapNotification = (identifier: string, data: object, date = 1): void =>
  lastTap.set({ notification: { date, request: { identifier, content: { data } } } });
