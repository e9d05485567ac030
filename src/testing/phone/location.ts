const allowed = async () => ({ granted: true });
const reading = { timestamp: 0, coords: { latitude: -33.86, longitude: 151.21 } };

interface Updates {
  foregroundService: { notificationTitle: string; notificationBody: string };
}

/** The settings of the updates that are running, by their task. They go on while the app is closed. */
export const locationUpdates = new Map<string, Updates>();

/** A phone in the middle of Sydney that lets the app see where it is, always. */
const mockLocation = {
  Accuracy: { Balanced: 3, High: 4 },
  ActivityType: { Other: 1 },
  getForegroundPermissionsAsync: jest.fn(allowed),
  requestForegroundPermissionsAsync: jest.fn(allowed),
  getBackgroundPermissionsAsync: jest.fn(allowed),
  requestBackgroundPermissionsAsync: jest.fn(allowed),
  isBackgroundLocationAvailableAsync: jest.fn(async () => true),
  getCurrentPositionAsync: jest.fn(async () => ({ ...reading, timestamp: Date.now() })),
  getLastKnownPositionAsync: jest.fn(async () => null),
  getHeadingAsync: jest.fn(async () => ({ trueHeading: 90, magHeading: 78, accuracy: 3 })),
  startLocationUpdatesAsync: jest.fn(async (task: string, options: Updates) => void locationUpdates.set(task, options)),
  stopLocationUpdatesAsync: jest.fn(async (task: string) => void locationUpdates.delete(task)),
  hasStartedLocationUpdatesAsync: jest.fn(async (task: string) => locationUpdates.has(task)),
};

jest.mock("expo-location", () => mockLocation);
