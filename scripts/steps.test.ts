import { spawnSync } from "node:child_process";

/** Steps with a clock on which a minute takes 20 ms. */
const run = (steps: string) => {
  const clock = "const tick = setInterval; setInterval = (work, time) => tick(work, time / 3000);";
  const code = `${clock} const { step, finish } = require("./scripts/steps"); (async () => finish([${steps}]))();`;
  return spawnSync(process.execPath, ["-e", code], { encoding: "utf8", maxBuffer: 1e8 });
};

test("a run that fails tells all of it through a pipe, down to its last line", () => {
  const { stdout, status } = run(
    `await step("long", "node", ["-e", "console.log('x'.repeat(3e6)); process.exitCode = 3"])`,
  );
  expect(stdout.length).toBeGreaterThan(3e6);
  expect(stdout.slice(-19)).toBe("0 passed, 1 failed\n");
  expect(status).toBe(1);
});

test("a step that hangs is ended with what it has started, and says how far it came", () => {
  const { stdout, status } = run(`await step("hangs", "sh", ["-c", "echo so far; sleep 600 & sleep 600"])`);
  expect(stdout).toMatch(/hangs: nothing new for 10 minutes\nFAILED hangs .*\nso far\n/);
  expect(status).toBe(1);
});
