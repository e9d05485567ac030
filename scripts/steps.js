// The steps of `npm run check` and `npm test`: what runs, and how it is told.
const { spawn } = require("node:child_process");

const QUIET = { EXPO_NO_TELEMETRY: "1", EXPO_OFFLINE: "1", FORCE_COLOR: "0" };
const counted = { passed: 0, failed: 0 };

/** Runs one step and says how it went; the output shows only when it failed. */
function step(name, command, args, { passed, failed } = {}) {
  const started = Date.now();
  return new Promise((resolve) => {
    const child = spawn(command, args, { env: { ...process.env, ...QUIET } });
    let output = "";
    const keep = (chunk) => {
      output += chunk;
    };
    child.stdout.on("data", keep);
    child.stderr.on("data", keep);
    child.on("close", (code) => {
      const seconds = ((Date.now() - started) / 1000).toFixed(1);
      console.log(`${code === 0 ? "ok    " : "FAILED"} ${name} (${seconds} s)`);
      if (code !== 0) console.log(output);
      const count = (pattern) => Number(pattern?.exec(output)?.[1] ?? 0);
      // A step without tests of its own counts as one.
      counted.passed += passed ? count(passed) : Number(code === 0);
      counted.failed += (failed && count(failed)) || Number(code !== 0);
      resolve(code === 0);
    });
  });
}

const npx = (name, ...args) => step(name, "npx", args);
const node = (name, ...args) => step(name, "node", args);

/** The addresses' types come first: the type checks read them. */
const routeTypes = () => npx("addresses", "expo", "customize", "tsconfig.json");

const checks = () => [
  npx("types", "tsc", "-p", "tsconfig.json"),
  npx("types of the preview", "tsc", "-p", "tsconfig.web.json"),
  npx("lint and format", "biome", "ci", "--error-on-warnings", "--colors=off"),
  node("floors", "scripts/check-floors.js"),
  node("late openings", "scripts/check-late-openings.js"),
  node("React Compiler", "scripts/check-compiler.js"),
];

/** Builds the app as it ships. */
const exportFor = (platform) =>
  npx(`the ${platform} bundle`, "expo", "export", "--platform", platform, "--output-dir", `dist/${platform}`);

const jest = (name, ...args) =>
  step(name, "npx", ["jest", ...args], { passed: /^Tests:.*?(\d+) passed/m, failed: /^Tests:.*?(\d+) failed/m });

/** Ends with the line that tells a machine how many tests there were. */
function finish(results) {
  console.log(`\n${counted.passed} passed, ${counted.failed} failed`);
  process.exit(results.every(Boolean) ? 0 : 1);
}

module.exports = { step, jest, exportFor, routeTypes, checks, finish };
