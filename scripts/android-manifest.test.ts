/*
 * Has Expo work out the Android manifest, styles and Gradle properties from the app's
 * configuration, and checks the entries that the app relies on. `readConfig` runs Expo's command
 * line once as the tests load, and they share that result. Only the test of the update address
 * runs it again, with environment variables of its own.
 */
import { execFileSync } from "node:child_process";
import { existsSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { basename, join } from "node:path";
import { AndroidConfig, type AndroidManifest } from "expo/config-plugins";
import { iconFont } from "@/screen-kit/icon";

/** What `npx expo prebuild` makes of the app's configuration; this takes no Android SDK. */
function readConfig(settings: Record<string, string> = {}) {
  const expo = require.resolve("expo/bin/cli");
  // `introspect` runs the config plugins without writing an Android project. `settings` come last
  // and win over the surrounding environment. When the command fails, this throws with its error
  // output in the message, which the test of the update address looks for.
  const config = execFileSync("node", [expo, "config", "--type", "introspect", "--json"], {
    env: { ...process.env, EXPO_NO_TELEMETRY: "1", EXPO_OFFLINE: "1", ...settings },
    encoding: "utf8",
    stdio: "pipe",
  });
  return JSON.parse(config);
}

const config = readConfig();
const { styles, gradleProperties, manifest: read } = config._internal.modResults.android;
const { manifest }: AndroidManifest = read;

/** What the build asks for; an entry that removes a permission takes it off what packages ask for, too. */
const permissions = manifest["uses-permission"]
  ?.filter((permission) => !("tools:node" in permission.$))
  .map((permission) => permission.$["android:name"]);

test.each([
  ...["ACCESS_FINE_LOCATION", "ACCESS_BACKGROUND_LOCATION", "FOREGROUND_SERVICE", "FOREGROUND_SERVICE_LOCATION"],
  ...["POST_NOTIFICATIONS", "USE_FULL_SCREEN_INTENT", "REQUEST_INSTALL_PACKAGES", "CAMERA"],
  "REQUEST_IGNORE_BATTERY_OPTIMIZATIONS",
  // The voice call is a web page, which hears nobody without both.
  ...["RECORD_AUDIO", "MODIFY_AUDIO_SETTINGS"],
])("the Android app may ask for %s", (name) => {
  expect(permissions).toContain(`android.permission.${name}`);
});

test("the Android app can't draw over other apps, and its data stays out of backups", () => {
  expect(permissions).not.toContain("android.permission.SYSTEM_ALERT_WINDOW");
  // Attributes in the manifest are text, so this is "false" and not a boolean.
  expect(manifest.application?.[0]?.$["android:allowBackup"]).toBe("false");
});

test("new screens come from an address that proves whose it is, or signed", () => {
  const UPDATES_URL = "http://updates.zovri.example";
  // Plain http without a certificate stops the configuration altogether.
  expect(() => readConfig({ UPDATES_URL })).toThrow("UPDATES_URL has to be an https address");

  const folder = mkdtempSync(join(tmpdir(), "certificate-"));
  const UPDATES_CERTIFICATE = join(folder, "updates.pem");
  // Any text will do, as it is only copied into the manifest, where the check below finds it
  // again.
  writeFileSync(UPDATES_CERTIFICATE, "the certificate");
  // The same http address is accepted now that a certificate comes with it.
  const { android } = readConfig({ UPDATES_URL, UPDATES_CERTIFICATE })._internal.modResults;
  const [application] = (android.manifest as AndroidManifest).manifest.application ?? [];
  const settings = application?.["meta-data"]?.map(({ $ }) => [$["android:name"], $["android:value"]]);
  expect(Object.fromEntries(settings ?? [])).toMatchObject({
    "expo.modules.updates.EXPO_UPDATE_URL": UPDATES_URL,
    "expo.modules.updates.CODE_SIGNING_CERTIFICATE": "the certificate",
    "expo.modules.updates.CODE_SIGNING_METADATA": '{"keyid":"main","alg":"rsa-v1_5-sha256"}',
  });
  rmSync(folder, { recursive: true });
});

test("a locked phone doesn't show the app itself", () => {
  const activities = manifest.application?.[0]?.activity ?? [];
  // One undefined says two things: there is exactly one activity, and it doesn't set the
  // attribute.
  expect(activities.map(({ $ }) => $["android:showWhenLocked"])).toEqual([undefined]);
});

test("a Bluetooth scanner that connects or wakes leaves the app's window as it is", () => {
  // Android restarts an activity for a change that isn't listed here, and what was on the screen
  // could be lost. The list is one text with bars between the names, and it may hold more than
  // these four.
  const changes = manifest.application?.[0]?.activity?.[0]?.$["android:configChanges"]?.split("|");
  expect(changes).toEqual(expect.arrayContaining(["keyboard", "keyboardHidden", "navigation", "touchscreen"]));
});

test("from Android 15 on, texts are as wide as they were measured, and none loses its last word", () => {
  const valuesOf = (name: string) => AndroidConfig.Styles.getStylesGroupAsObject(styles, { name });
  // Both halves are needed: the theme points to `AppText`, and `AppText` turns the setting off.
  expect(valuesOf("AppTheme")).toMatchObject({ "android:textViewStyle": "@style/AppText" });
  expect(valuesOf("AppText")).toEqual({ "android:useBoundsForWidth": "false" });
});

test("Gradle has the memory that a release takes", () => {
  // `-Xmx` limits the heap, here to 4 GB, and the second setting limits the memory for classes
  // beside it.
  const memory = gradleProperties.find(({ key }: { key?: string }) => key === "org.gradle.jvmargs");
  expect(memory.value).toBe("-Xmx4096m -XX:MaxMetaspaceSize=1536m");
});

test("links of the app's own scheme open it", () => {
  const filters = manifest.application?.[0]?.activity?.[0]?.["intent-filter"];
  // An intent filter without `data` counts as having no schemes.
  expect(filters?.flatMap(({ data = [] }) => data.map((link) => link.$["android:scheme"]))).toContain("zovri");
});

test("the icons' font is in the build, under the name that they ask for", () => {
  // A plugin is listed by its name alone or as a pair of name and options; only the pair has fonts
  // to check.
  const [, options] = config.plugins.find((plugin: unknown) => Array.isArray(plugin) && plugin[0] === "expo-font");
  const fonts: string[] = options.android.fonts;
  // The file's name without `.ttf` has to equal the key in `iconFont`, and neither side may have
  // one more than the other.
  expect(fonts.map((file) => basename(file, ".ttf"))).toEqual(Object.keys(iconFont));
  expect(fonts.every(existsSync)).toBe(true);
});
