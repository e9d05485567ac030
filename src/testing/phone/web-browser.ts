/** The phone's sign-in window. It is closed by the user unless a test says what it came back with. */
jest.mock("expo-web-browser", () => ({ openAuthSessionAsync: jest.fn(async () => ({ type: "dismiss" })) }));
