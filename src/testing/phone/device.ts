/** A real phone with a name, running build 87 of version 1.4.0. */
jest.mock("expo-device", () => ({ isDevice: true, deviceName: "Dan's phone", modelName: "Pixel 9" }));
jest.mock("expo-application", () => ({ nativeApplicationVersion: "1.4.0", nativeBuildVersion: "87" }));
