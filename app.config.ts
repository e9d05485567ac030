import type { ExpoConfig } from "expo/config";

const config: ExpoConfig = {
  name: "Zovri",
  slug: "zovri",
  scheme: "zovri",
  version: "1.0.0",
  orientation: "portrait",
  userInterfaceStyle: "automatic",
  platforms: ["android", "web"],
  android: { package: "com.zovri.staff", versionCode: 1 },
  web: { bundler: "metro", output: "single" },
  plugins: [["expo-router", { root: "./src/routes" }], "expo-secure-store", "expo-web-browser"],
  experiments: { typedRoutes: true, reactCompiler: true },
};

export default config;
