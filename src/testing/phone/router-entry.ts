/** The app's entry draws no screen by itself here, as when the phone starts the app in the background. */
jest.mock("expo-router/entry", () => ({}));
