// `npm test`: everything.
const { readdirSync } = require("node:fs");
const { checks, finish, jest, npx, routeTypes, step } = require("./steps");
const { findChromium } = require("./chromium");

const exportFor = (platform) =>
  npx(`the ${platform} bundle`, "expo", "export", "--platform", platform, "--output-dir", `dist/${platform}`);

async function journeys() {
  // A build machine has to have one: there the journeys run all the same, and fail with these words.
  if (!findChromium() && !process.env.CI) {
    console.log(
      "skipped journeys in a browser: no Chromium found. Install it (apt-get install chromium), or name it in CHROMIUM.",
    );
    return true;
  }
  const files = readdirSync("browser-tests").filter((name) => name.endsWith(".test.ts"));
  const args = ["--import", "tsx", "--test", "--test-reporter", "tap", ...files.map((name) => `browser-tests/${name}`)];
  return step("journeys in a browser", "node", args, { passed: /^# pass (\d+)/m, failed: /^# fail (\d+)/m });
}

(async () => {
  const results = [await routeTypes()];
  results.push(...(await Promise.all(checks())));
  // One bundle at a time beside the tests: each takes all the cores it can get.
  const bundles = async () => [await exportFor("android"), await exportFor("web")];
  const [tests, exported] = await Promise.all([jest("tests"), bundles()]);
  results.push(tests, ...exported);
  results.push(await journeys());
  finish(results);
})();
