import { execFileSync } from "node:child_process";
import type { AndroidManifest } from "expo/config-plugins";

/** The manifest that `npx expo prebuild` writes from the app's configuration; this takes no Android SDK. */
function readManifest(): AndroidManifest["manifest"] {
  const expo = require.resolve("expo/bin/cli");
  const config = execFileSync("node", [expo, "config", "--type", "introspect", "--json"], {
    env: { ...process.env, EXPO_NO_TELEMETRY: "1", EXPO_OFFLINE: "1" },
    encoding: "utf8",
  });
  return JSON.parse(config)._internal.modResults.android.manifest.manifest;
}

const manifest = readManifest();

test.each([
  ...["ACCESS_FINE_LOCATION", "ACCESS_BACKGROUND_LOCATION", "FOREGROUND_SERVICE", "FOREGROUND_SERVICE_LOCATION"],
  ...["POST_NOTIFICATIONS", "USE_FULL_SCREEN_INTENT", "REQUEST_INSTALL_PACKAGES", "CAMERA", "RECORD_AUDIO"],
])("the Android app may ask for %s", (name) => {
  const permissions = manifest["uses-permission"]?.map((permission) => permission.$["android:name"]);
  expect(permissions).toContain(`android.permission.${name}`);
});

test("links of the app's own scheme open it", () => {
  const filters = manifest.application?.[0]?.activity?.[0]?.["intent-filter"];
  expect(filters?.flatMap(({ data = [] }) => data.map((link) => link.$["android:scheme"]))).toContain("zovri");
});
