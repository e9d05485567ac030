/** Share sheets: each closes at once, as if the user had sent the file. */
jest.mock("expo-sharing", () => ({ shareAsync: jest.fn(async () => {}) }));
