/** What the phone's secure store holds; it outlasts a restart of the app. */
export const phoneSecrets = new Map<string, string>();

/** Tests let it fail through the package's own functions. */
const mockStore = () => ({
  AFTER_FIRST_UNLOCK: 0,
  getItemAsync: jest.fn(async (key: string) => phoneSecrets.get(key) ?? null),
  setItemAsync: jest.fn(async (key: string, value: string) => void phoneSecrets.set(key, value)),
  deleteItemAsync: jest.fn(async (key: string) => void phoneSecrets.delete(key)),
});

jest.mock("expo-secure-store", () => mockStore());
