const allowed = async () => ({ granted: true });
const reading = { timestamp: 0, coords: { latitude: -33.86, longitude: 151.21 } };

interface Updates {
  /** The standing notice. It is gone when Android has started the app by itself, until the updates start anew. */
  foregroundService?: { notificationTitle: string; notificationBody: string };
  /** They started while Location was off, and bring nothing even when it is on again. */
  isSilent: boolean;
}

/** The updates that are registered, by their task. They are so while the app is closed, too. */
export const locationUpdates = new Map<string, Updates>();

/** The Location switch in the phone's settings. */
export const locationSwitch = { isOn: true };

/** Android starts the app by itself, and with it the updates that are registered. */
export function restoreLocationUpdates(): void {
  for (const task of locationUpdates.keys()) locationUpdates.set(task, { isSilent: !locationSwitch.isOn });
}

const isOn = async () => locationSwitch.isOn;

/** A phone in the middle of Sydney that lets the app see where it is, always. */
const mockLocation = {
  Accuracy: { Balanced: 3, High: 4 },
  ActivityType: { Other: 1 },
  getForegroundPermissionsAsync: jest.fn(allowed),
  requestForegroundPermissionsAsync: jest.fn(allowed),
  getBackgroundPermissionsAsync: jest.fn(allowed),
  requestBackgroundPermissionsAsync: jest.fn(allowed),
  hasServicesEnabledAsync: jest.fn(isOn),
  isBackgroundLocationAvailableAsync: jest.fn(isOn),
  getCurrentPositionAsync: jest.fn(async () => ({ ...reading, timestamp: Date.now() })),
  getLastKnownPositionAsync: jest.fn(async () => null),
  getHeadingAsync: jest.fn(async () => ({ trueHeading: 90, magHeading: 78, accuracy: 3 })),
  startLocationUpdatesAsync: jest.fn(async (task: string, { foregroundService }: Updates) => {
    locationUpdates.set(task, { foregroundService, isSilent: !locationSwitch.isOn });
  }),
  stopLocationUpdatesAsync: jest.fn(async (task: string) => void locationUpdates.delete(task)),
  hasStartedLocationUpdatesAsync: jest.fn(async (task: string) => locationUpdates.has(task)),
};

jest.mock("expo-location", () => mockLocation);
