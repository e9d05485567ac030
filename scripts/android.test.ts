import { spawnSync } from "node:child_process";
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join, resolve } from "node:path";

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), "android-"));
});
afterEach(() => rmSync(folder, { recursive: true }));

function program(file: string, script: string) {
  mkdirSync(dirname(join(folder, file)), { recursive: true });
  writeFileSync(join(folder, file), `#!/bin/sh\n${script}`, { mode: 0o755 });
}

interface Computer {
  address?: string;
  java?: string;
  sdk?: string;
  phones?: string[];
  android?: number;
  key?: string;
}

/** `npm run android` on a computer that has this; in place of a build, it says what would be built. */
function run({ address, java = "17.0.15", sdk = "sdk", phones = ["R5CT\tdevice"], android = 34, key }: Computer) {
  program("bin/javac", `echo javac ${java}`);
  program("bin/npx", 'echo "$* for $EXPO_PUBLIC_ZOVRI_URL"');
  program(
    "sdk/platform-tools/adb",
    `[ $1 = shell ] && echo ${android} || printf '${["List", ...phones].join("\\n")}\\n'`,
  );
  if (key) program(key, "");
  const env = {
    ...process.env,
    PATH: `${folder}/bin:${process.env.PATH}`,
    HOME: folder,
    JAVA_HOME: "",
    ANDROID_HOME: join(folder, sdk),
    ANDROID_SDK_ROOT: "",
    EXPO_PUBLIC_ZOVRI_URL: address,
    PORT: "8197",
  };
  const { stdout, stderr, status } = spawnSync(process.execPath, [resolve("scripts/android.js")], {
    cwd: folder,
    env,
    encoding: "utf8",
  });
  return { stdout, stderr, status };
}

test.each<[string, Computer, string]>([
  ["a server without https", { address: "http://zovri.example" }, 'with "https://" in front'],
  ["an address without its beginning", { address: "zovri.example" }, 'with "https://" in front'],
  ["another Java", { java: "21.0.2" }, "Install version 17 of the Java Development Kit"],
  ["no Android SDK", { sdk: "elsewhere" }, "Install Android Studio"],
  ["no phone", { phones: [] }, "Connect a phone"],
  ["a phone that doesn't know this computer", { phones: ["R5CT\tunauthorized"] }, "Unlock the phone"],
  ["two phones", { phones: ["R5CT\tdevice", "emulator-5554\tdevice"] }, "Leave one phone connected"],
  ["an old phone", { android: 25 }, "Android 8 or newer"],
  ["a key that would be deleted", { key: "android/app/zovri.keystore" }, "move android/app/zovri.keystore out of it"],
])("%s: nothing is built, and one sentence says why", (_, computer, words) => {
  const { stdout, stderr, status } = run(computer);
  expect([stdout, status]).toEqual(["", 1]);
  expect(stderr).toContain(words);
  expect(stderr.trim().split("\n")).toHaveLength(1);
});

test("with a server the release is built for it, else the sample business comes over the cable", () => {
  const release = run({ address: "https://zovri.example/", key: "android/app/debug.keystore" }).stdout;
  expect(release).toMatch(/prebuild .*--clean.* for https:\/\/zovri.example\/\n.*--variant release .*example\/\n$/);
  const sample = run({}).stdout;
  expect(sample).toMatch(/prebuild .*--clean.*\nexpo run:android .*--port 8197 for http:\/\/localhost:8197\n$/);
  expect(sample).not.toContain("release");
});
