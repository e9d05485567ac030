// The steps of `npm run check` and `npm test`: what runs, and how it is told.
const { spawn } = require("node:child_process");
const { constants, setPriority } = require("node:os");

const QUIET = { EXPO_NO_TELEMETRY: "1", EXPO_OFFLINE: "1", FORCE_COLOR: "0" };
const counted = { passed: 0, failed: 0 };

/** Minutes that a step may say nothing. On two busy processors a bundle is silent for three. */
const SILENT = { told: 10, ended: 30 };

/** Each leads a process group of its own, so that whatever it has started ends with it. */
const underWay = new Set();
const endGroup = ({ pid }, signal = "SIGTERM") => {
  try {
    process.kill(-pid, signal);
  } catch {
    // It has just ended by itself.
  }
};
process.on("exit", () => {
  for (const child of underWay) endGroup(child);
});
for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"]) process.on(signal, () => process.exit(1));

/**
 * Runs one step and says how it went; the output shows only when it failed. One that hangs is ended. What is in no hurry
 * leaves the processors to the other steps.
 */
function step(name, command, args, { passed, failed, noHurry } = {}) {
  const started = Date.now();
  return new Promise((resolve) => {
    const child = spawn(command, args, { env: { ...process.env, ...QUIET }, detached: true });
    underWay.add(child);
    if (noHurry && child.pid) setPriority(child.pid, constants.priority.PRIORITY_BELOW_NORMAL);
    let output = "";
    let silent = 0;
    const keep = (chunk) => {
      output += chunk;
      if (silent < SILENT.ended) silent = 0;
    };
    child.stdout.on("data", keep);
    child.stderr.on("data", keep);
    const clock = setInterval(() => {
      silent += 1;
      if (silent === SILENT.told) console.log(`...    ${name}: nothing new for ${silent} minutes`);
      if (silent === SILENT.ended) endGroup(child);
      if (silent <= SILENT.ended) return;
      endGroup(child, "SIGKILL");
      // Something outside the group may still hold these open.
      for (const stream of child.stdio) stream.destroy();
    }, 60_000);
    child.on("close", (code) => {
      clearInterval(clock);
      underWay.delete(child);
      const hung = silent >= SILENT.ended;
      const isOk = code === 0 && !hung;
      const seconds = ((Date.now() - started) / 1000).toFixed(1);
      console.log(`${isOk ? "ok    " : "FAILED"} ${name} (${seconds} s${hung ? ", ended since it hung" : ""})`);
      if (!isOk) console.log(output);
      const count = (pattern) => Number(pattern?.exec(output)?.[1] ?? 0);
      // A step without tests of its own counts as one.
      counted.passed += passed ? count(passed) : Number(isOk);
      counted.failed += (failed && count(failed)) || Number(!isOk);
      resolve(isOk);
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
  step(name, "npx", ["jest", ...args], {
    passed: /^Tests:.*?(\d+) passed/m,
    failed: /^Tests:.*?(\d+) failed/m,
    // Their clock stands still, while journeys beside them wait for answers.
    noHurry: true,
  });

/** Ends with the line that tells a machine how many tests there were. */
function finish(results) {
  console.log(`\n${counted.passed} passed, ${counted.failed} failed`);
  // `process.exit` would cut off what a pipe hasn't taken yet.
  process.exitCode = results.every(Boolean) ? 0 : 1;
}

module.exports = { step, jest, exportFor, routeTypes, checks, finish };
