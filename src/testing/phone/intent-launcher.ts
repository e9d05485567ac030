/** Activities of other apps: each ends at once, as if the user had come straight back. */
jest.mock("expo-intent-launcher", () => ({ startActivityAsync: jest.fn(async () => ({ resultCode: 0 })) }));
