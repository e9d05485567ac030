import { execFileSync } from "node:child_process";
import { AndroidConfig } from "expo/config-plugins";

/** What Expo's linking takes into the Android build. */
function linkedModules(): {
  packageName: string;
  projects: { modules: { classifier: string }[]; packages: string[] }[];
}[] {
  const linking = require.resolve("expo-modules-autolinking/bin/expo-modules-autolinking.js");
  return JSON.parse(execFileSync("node", [linking, "resolve", "-p", "android", "--json"], { encoding: "utf8" }))
    .modules;
}

test("the build has the modules that ring, let no save go out twice, miss no tap and share the location after a restart", () => {
  const ours = linkedModules()
    .flatMap(({ projects }) => projects)
    .flatMap(({ modules, packages }) => [...modules.map(({ classifier }) => classifier), ...packages])
    .filter((name) => name.startsWith("com.zovri."));
  expect(ours.sort()).toEqual([
    "com.zovri.calls.CallsModule",
    "com.zovri.lastingtasks.LastingTasksPackage",
    "com.zovri.missedintents.MissedIntentsModule",
    "com.zovri.missedintents.MissedIntentsPackage",
    "com.zovri.sentonce.SentOncePackage",
  ]);
});

test("a ring comes up over the phone's lock, and no other app can open its window", async () => {
  const { manifest } = await AndroidConfig.Manifest.readAndroidManifestAsync(
    "modules/zovri-calls/android/src/main/AndroidManifest.xml",
  );
  const [window] = manifest.application?.[0]?.activity ?? [];
  expect(window?.$).toMatchObject({
    "android:name": ".RingActivity",
    "android:showWhenLocked": "true",
    "android:turnScreenOn": "true",
    "android:excludeFromRecents": "true",
    "android:exported": "false",
  });
});
