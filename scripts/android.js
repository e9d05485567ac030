// `npm run android`: builds the app and starts it on the connected phone, with your business's server or a sample business.
const { spawnSync } = require("node:child_process");
const { existsSync, readdirSync } = require("node:fs");
const { homedir } = require("node:os");
const { join } = require("node:path");
const { whenFree } = require("./free-port");

const { EXPO_PUBLIC_ZOVRI_URL: address, JAVA_HOME, ANDROID_HOME, ANDROID_SDK_ROOT } = process.env;
const port = Number(process.env.PORT ?? 8081);

function stop(words) {
  console.error(words);
  process.exit(1);
}

/** What a program says; nothing where there is no such program. */
const ask = (program, ...args) => spawnSync(program, args, { encoding: "utf8" }).stdout ?? "";

function checkAddress() {
  if (/^https:\/\/[^\s?#]+$/i.test(address) && URL.canParse(address)) return;
  stop(`EXPO_PUBLIC_ZOVRI_URL has to be your server's address with "https://" in front, and is "${address}".`);
}

/**
 * Windows takes paths of 259 characters, the SDK's CMake also where longer ones are turned on. A release adds up to 211
 * to this folder's: `android/app/.cxx/…/ComponentDescriptors.cpp.o.d` of react-native-gesture-handler.
 */
const LONGEST_FOLDER = 259 - 211;

function checkFolder() {
  const { length } = process.cwd();
  if (process.platform !== "win32" || length <= LONGEST_FOLDER) return;
  stop(
    `Move this folder, say to C:\\zovri: Windows can't build the app where its path has more than ${LONGEST_FOLDER} characters; it has ${length}.`,
  );
}

function checkJava() {
  if (/^javac 17\b/.test(ask(JAVA_HOME ? join(JAVA_HOME, "bin", "javac") : "javac", "-version"))) return;
  stop("Install version 17 of the Java Development Kit (https://adoptium.net), and set JAVA_HOME to its folder.");
}

/** Where Android Studio puts the Android SDK on Linux, a Mac and Windows. */
const SDK_PLACES = ["Android/Sdk", "Library/Android/sdk", "AppData/Local/Android/Sdk"];

function findSdk() {
  const places = [ANDROID_HOME, ANDROID_SDK_ROOT, ...SDK_PLACES.map((place) => join(homedir(), place))];
  const sdk = places.find((place) => place && existsSync(join(place, "platform-tools")));
  return (
    sdk ??
    stop("Install Android Studio (https://developer.android.com/studio), and open it once to get the Android SDK.")
  );
}

function checkPhone(sdk) {
  const adb = join(sdk, "platform-tools", "adb");
  const phones = [...ask(adb, "devices").matchAll(/^(\S+)\t(.+?)\r?$/gm)];
  const names = phones.map(([, name]) => name).join(" and ");
  if (phones.length > 1) stop(`Leave one phone connected, by cable or by Wi-Fi; there are ${names}.`);
  const [, name, state] = phones[0] ?? [];
  if (!name) stop("Connect a phone by USB, with USB debugging turned on in its developer options.");
  if (state === "unauthorized") stop('Unlock the phone, and answer its question about USB debugging with "Allow".');
  // What Linux lacks, and where to read on, stands in adb's own words.
  if (state.startsWith("no permissions")) stop(`The phone is connected, but adb has ${state}`);
  if (state !== "device") stop(`The phone doesn't answer (${state}): unplug it, and connect it again.`);
  if (Number(ask(adb, "shell", "getprop", "ro.build.version.sdk")) < 26) stop("Zovri needs Android 8 or newer.");
}

/** The Android project is made anew each time, or later settings would be left out. A key that is gone can't be had again. */
function checkKeys() {
  const files = existsSync("android") ? readdirSync("android", { recursive: true }) : [];
  const key = files.find((file) => /\.(keystore|jks)$/.test(file) && !file.endsWith("debug.keystore"));
  if (key) stop(`The folder android/ is made anew each time: move ${join("android", key)} out of it first.`);
}

function expo(settings, ...args) {
  const env = { ...process.env, EXPO_NO_TELEMETRY: "1", EXPO_NO_GIT_STATUS: "1", ...settings };
  const { status } = spawnSync("npx", ["expo", ...args], {
    env,
    stdio: "inherit",
    shell: process.platform === "win32",
  });
  if (status !== 0) process.exit(status ?? 1);
}

function build(settings, ...options) {
  expo(settings, "prebuild", "--platform", "android", "--clean", "--no-install");
  // Named, it starts as by a tap on its icon, and not by a link.
  expo(settings, "run:android", "--no-install", "--app-id", "com.zovri.staff", ...options);
}

if (address) checkAddress();
checkFolder();
checkJava();
const sdk = findSdk();
checkPhone(sdk);
checkKeys();
console.log("Building Zovri; the first time takes a quarter of an hour or more.");
if (address) build({ ANDROID_HOME: sdk }, "--variant", "release", "--no-bundler");
else
  whenFree(port, "npm run android", () => {
    console.log(
      "It comes with a sample business, which lives in this window: leave the window open and the phone connected.",
    );
    const settings = { ANDROID_HOME: sdk, EXPO_PUBLIC_ZOVRI_URL: `http://localhost:${port}` };
    build(settings, "--port", String(port));
  });
