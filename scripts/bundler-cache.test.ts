import { execFileSync } from "node:child_process";

/** The name under which the bundler keeps transformed code from one build to the next. */
const cacheVersion = (server: string) =>
  execFileSync("node", ["-p", "require('./metro.config.js').cacheVersion"], {
    env: { ...process.env, EXPO_PUBLIC_ZOVRI_URL: server },
    encoding: "utf8",
  });

test("a build for another server doesn't take over the address of the last one", () => {
  const [one, again, other] = ["https://one.example", "https://one.example", "https://other.example"].map(cacheVersion);
  expect(again).toBe(one);
  expect(other).not.toBe(one);
});
