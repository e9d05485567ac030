import { relative } from "node:path";
import type { ExpoConfig } from "expo/config";
import { AndroidConfig, withAndroidManifest, withAndroidStyles, withGradleProperties } from "expo/config-plugins";

const { UPDATES_URL, UPDATES_CERTIFICATE } = process.env;

// What arrives between two packages runs on every phone, so it has to be known whose it is.
if (UPDATES_URL && !UPDATES_CERTIFICATE && !/^https:/i.test(UPDATES_URL))
  throw new Error("Without UPDATES_CERTIFICATE, UPDATES_URL has to be an https address.");

const config: ExpoConfig = {
  name: "Zovri",
  slug: "zovri",
  scheme: "zovri",
  version: "1.0.0",
  orientation: "portrait",
  icon: "./assets/icon.png",
  userInterfaceStyle: "automatic",
  platforms: ["android", "web"],
  android: {
    package: "com.zovri.staff",
    versionCode: 1,
    adaptiveIcon: { foregroundImage: "./assets/adaptive-icon.png", backgroundColor: "#2B63C6" },
    // The push service's file for this app; without it no notifications arrive.
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE,
    permissions: [
      "android.permission.CAMERA",
      "android.permission.RECORD_AUDIO",
      // Without it a web page, such as that of the voice call, gets no microphone.
      "android.permission.MODIFY_AUDIO_SETTINGS",
      "android.permission.POST_NOTIFICATIONS",
      // A ring fills the locked screen like a phone call.
      "android.permission.USE_FULL_SCREEN_INTENT",
      // Readings of the shared location are handed to the app as jobs that outlast a restart of the phone.
      "android.permission.RECEIVE_BOOT_COMPLETED",
      // Sharing the location goes on for days only if battery saving leaves the app out, which the user is asked for.
      "android.permission.REQUEST_IGNORE_BATTERY_OPTIMIZATIONS",
      // The app installs its own newer versions.
      "android.permission.REQUEST_INSTALL_PACKAGES",
    ],
    // Drawing over other apps is asked for by the template that the Android project is made from.
    blockedPermissions: ["android.permission.SYSTEM_ALERT_WINDOW"],
    // All that is worth keeping lies on the server; the rest belongs to this phone.
    allowBackup: false,
  },
  web: { bundler: "metro", output: "single", favicon: "./assets/icon.png" },
  plugins: [
    ["expo-router", { root: "./src/routes", sitemap: false, asyncRoutes: { web: "production" } }],
    [
      "expo-splash-screen",
      {
        image: "./assets/splash.png",
        imageWidth: 112,
        backgroundColor: "#F3F4F7",
        dark: { image: "./assets/splash.png", backgroundColor: "#0B0C10" },
      },
    ],
    [
      "expo-font",
      {
        android: {
          fonts: ["node_modules/@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/Ionicons.ttf"],
        },
      },
    ],
    ["expo-location", { isAndroidBackgroundLocationEnabled: true }],
    ["expo-notifications", { icon: "./assets/notification-icon.png", color: "#2B63C6" }],
    "expo-secure-store",
    "expo-web-browser",
  ],
  // Where new screens and logic come from between two packages; without it the app has those of its package.
  updates: {
    url: UPDATES_URL,
    ...(UPDATES_CERTIFICATE && {
      codeSigningCertificate: relative(__dirname, UPDATES_CERTIFICATE),
      codeSigningMetadata: { keyid: "main", alg: "rsa-v1_5-sha256" },
    }),
  },
  runtimeVersion: { policy: "nativeVersion" },
  extra: { eas: { projectId: process.env.PUSH_PROJECT_ID } },
  experiments: { typedRoutes: true, reactCompiler: true },
};

/** A Bluetooth scanner that wakes counts as a new way to move about, for which Android would open the app's window anew. */
const keepsWindow = withAndroidManifest(config, (project) => {
  const { $: window } = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
  window["android:configChanges"] += "|navigation|touchscreen";
  return project;
});

const { assignStylesValue, getAppThemeGroup } = AndroidConfig.Styles;

/** From Android 15 on, texts break elsewhere than React Native has measured, and some would lose their last word. */
const breaksAsMeasured = withAndroidStyles(keepsWindow, (project) => {
  const set = (parent: { name: string; parent?: string }, name: string, value: string, targetApi?: string) =>
    assignStylesValue(project.modResults, { add: true, parent, name, value, targetApi });
  set({ name: "AppText", parent: "android:Widget.Material.TextView" }, "android:useBoundsForWidth", "false", "35");
  set(getAppThemeGroup(), "android:textViewStyle", "@style/AppText");
  return project;
});

/** As it comes, Gradle runs out of memory over a release. */
const hasMemory = withGradleProperties(breaksAsMeasured, (project) => {
  const key = "org.gradle.jvmargs";
  const others = project.modResults.filter((line) => line.type !== "property" || line.key !== key);
  const memory = { type: "property", key, value: "-Xmx4096m -XX:MaxMetaspaceSize=1536m" } as const;
  return { ...project, modResults: [...others, memory] };
});

export default hasMemory;
