// `npm run journeys -- job-page`: walks through the app as it ships, in a real browser; without a name, all there is.
// The same walk meets the same mishaps each time; `npm run journeys -- --seed 7 job-page` has it meet others.
const { readdirSync } = require("node:fs");
const { availableParallelism } = require("node:os");
const { findChromium, NO_CHROMIUM } = require("../browser-tests/chromium");
const { exportFor, finish, step } = require("./steps");

const ENDING = ".test.ts";
const ALL = readdirSync("browser-tests")
  .filter((file) => file.endsWith(ENDING))
  .map((file) => file.slice(0, -ENDING.length));

/** Walks on the preview that was built last. */
async function walk(names = ALL, options = []) {
  // A build machine has to have one: there the journeys run all the same, and fail with these words.
  if (!findChromium() && !process.env.CI) {
    console.log(`skipped journeys in a browser. ${NO_CHROMIUM}`);
    return true;
  }
  const files = names.map((name) => `browser-tests/${name}${ENDING}`);
  // Each file has several phones under way, and some of them wait for answers.
  const sideBySide = `--test-concurrency=${Math.ceil(availableParallelism() * 0.75)}`;
  const args = ["--import", "tsx", "--test", "--test-reporter=spec", sideBySide, ...options, ...files];
  return step("journeys in a browser", "node", args, { passed: /^ℹ pass (\d+)/m, failed: /^ℹ fail (\d+)/m });
}

module.exports = { walk };

if (require.main === module) {
  const given = process.argv.slice(2);
  const seed = given.indexOf("--seed");
  if (seed >= 0) [, process.env.JOURNEYS_SEED] = given.splice(seed, 2);
  const options = given.filter((word) => word.startsWith("--"));
  const names = given.filter((word) => !word.startsWith("--"));
  exportFor("web").then(async (isBuilt) => finish([isBuilt && (await walk(names.length ? names : ALL, options))]));
}
