/*
 * Runs scripts/android.js as a process of its own in a new temporary folder, where small shell
 * scripts take the place of javac, npx and adb, and checks what it prints and its exit status. A
 * test describes a computer; run() lays out its files, starts the script and hands back stdout,
 * stderr and status. The script's path is resolved from the working directory, so the tests have
 * to start at the root of the project.
 */
import { spawnSync } from "node:child_process";
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join, resolve } from "node:path";

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), "android-"));
});
afterEach(() => rmSync(folder, { recursive: true }));

/**
 * The shell line and mode 755 let spawnSync start the file like a real program, so the tests need
 * a system with /bin/sh.
 */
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
  /** Where the project lies on a computer with Windows. */
  windowsFolder?: string;
}

/** `npm run android` on a computer that has this; in place of a build, it says what would be built. */
function run({
  address,
  java = "17.0.15",
  sdk = "sdk",
  phones = ["R5CT\tdevice"],
  android = 34,
  key,
  windowsFolder,
}: Computer) {
  program("bin/javac", `echo javac ${java}`);
  program("bin/npx", 'echo "$* for $EXPO_PUBLIC_ZOVRI_URL"');
  // Asked with shell, it answers with the API level, else with the list of phones. The line List
  // has no tab, so the script's pattern passes over it.
  program(
    "sdk/platform-tools/adb",
    `[ $1 = shell ] && echo ${android} || printf '${["List", ...phones].join("\\n")}\\n'`,
  );
  if (key) program(key, "");
  // Loaded ahead of the script, this makes it see Windows and the given path, while its files stay
  // in the real folder. The limit is 48 characters: C:\ and 46 letters make 49 and stop it, 45
  // letters make 48 and pass.
  const windows = join(folder, "windows.js");
  const place = JSON.stringify(windowsFolder);
  writeFileSync(
    windows,
    `Object.defineProperty(process, "platform", { value: "win32" }); process.cwd = () => ${place};`,
  );
  // Nothing installed on the real computer may answer: the folder's bin leads PATH, and an empty
  // JAVA_HOME sends the script there for javac. HOME points here too, or an SDK in the real home
  // folder would be found in the case that has none.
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
  const script = [...(windowsFolder ? ["--require", windows] : []), resolve("scripts/android.js")];
  const { stdout, stderr, status } = spawnSync(process.execPath, script, {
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
  [
    "a phone that Linux keeps from this user",
    { phones: ["R5CT\tno permissions (missing udev rules?); see [http://developer.android.com/tools/device.html]"] },
    "adb has no permissions (missing udev rules?); see [http://developer.android.com/tools/device.html]\n",
  ],
  ["a phone that is asleep", { phones: ["R5CT\toffline"] }, "(offline): unplug it"],
  ["two phones", { phones: ["R5CT\tdevice", "emulator-5554\tdevice"] }, "Leave one phone connected"],
  [
    "one phone by cable and Wi-Fi",
    { phones: ["R5CT\tdevice", "192.168.1.20:5555\tdevice"] },
    "by cable or by Wi-Fi; there are R5CT and 192.168.1.20:5555.",
  ],
  ["a folder too deep for Windows", { windowsFolder: `C:\\${"z".repeat(46)}` }, "Move this folder"],
  [
    "no phone, in a folder that Windows can build in",
    { windowsFolder: `C:\\${"z".repeat(45)}`, phones: [] },
    "Connect",
  ],
  ["an old phone", { android: 25 }, "Android 8 or newer"],
  ["a key that would be deleted", { key: "android/app/zovri.keystore" }, "move android/app/zovri.keystore out of it"],
])("%s: nothing is built, and one sentence says why", (_, computer, words) => {
  const { stdout, stderr, status } = run(computer);
  // The script first writes to stdout when its checks are over, and npx would write there too, so
  // an empty stdout shows that it stopped before the build.
  expect([stdout, status]).toEqual(["", 1]);
  expect(stderr).toContain(words);
  expect(stderr.trim().split("\n")).toHaveLength(1);
});

test("with a server the release is built for it, else the sample business comes over the cable", () => {
  // A debug.keystore is let through by the check for keys, so this run gets as far as the build.
  const release = run({ address: "https://zovri.example/", key: "android/app/debug.keystore" }).stdout;
  expect(release).toMatch(/prebuild .*--clean.* for https:\/\/zovri.example\/\n.*--variant release .*example\/\n$/);
  const sample = run({}).stdout;
  expect(sample).toMatch(/prebuild .*--clean.*\nexpo run:android .*--port 8197 for http:\/\/localhost:8197\n$/);
  expect(sample).not.toContain("release");
});
