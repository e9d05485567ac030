/** The icon font counts as loaded, or every icon would draw itself again in the middle of a test. */
jest.mock("expo-font", () => ({
  ...jest.requireActual("expo-font"),
  isLoaded: () => true,
  useFonts: () => [true, null],
}));
