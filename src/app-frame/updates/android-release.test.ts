import { readRelease } from "./android-release";

const HTTPS = "https://zovri.example/zovri-88.apk";

test("a release is a build number and a safe address", () => {
  expect(readRelease({ build: 88, url: HTTPS, notes: "New" }, false)).toEqual({ build: 88, url: HTTPS });
});

test.each([undefined, null, "88", {}, { build: 88 }, { url: HTTPS }])("%j is no release", (offered) => {
  expect(readRelease(offered, true)).toBeUndefined();
});

test.each(["88", "../../../88", 88.5, Number.NaN, -88, 0, 1e21, null])("the build number %p is refused", (build) => {
  expect(readRelease({ build, url: HTTPS }, true)).toBeUndefined();
});

test.each([
  ["HTTPS://zovri.example/a.apk", true, true],
  ["http://zovri.example/a.apk", false, false],
  ["http://localhost:8081/a.apk", false, true],
  ["http://192.168.1.20/a.apk", false, true],
  ["http://172.20.0.1/a.apk", false, true],
  ["http://172.32.0.1/a.apk", false, false],
  ["http://workshop.local/a.apk", false, true],
  ["http://192.168.1.20.evil.example/a.apk", false, false],
  ["http://localhost@evil.example/a.apk", false, false],
  ["file:///sdcard/a.apk", false, false],
  ["content://zovri/a.apk", false, false],
  ["/mobile/a.apk", false, false],
  [88, false, false],
])("the address %s: for everybody %s, while developing %s", (url, forEverybody, whileDeveloping) => {
  expect(!!readRelease({ build: 88, url }, false)).toBe(forEverybody);
  expect(!!readRelease({ build: 88, url }, true)).toBe(whileDeveloping);
});
