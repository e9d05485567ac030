jest.mock("expo-crypto", () => ({ randomUUID: () => require("node:crypto").randomUUID() }));
