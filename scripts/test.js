// `npm test`: everything.
const { walk } = require("./journeys");
const { checks, exportFor, finish, jest, routeTypes, step } = require("./steps");

const bundles = async () => [await exportFor("android"), await exportFor("web")];

/** With an empty cache each screen test would compile the whole app for itself, so one goes ahead. */
const screenTests = async () => [
  await step("the app, compiled for its tests", "npx", ["jest", "src/shell/sign-in.test.tsx"]),
  await jest("tests"),
];

(async () => {
  const results = [await routeTypes()];
  // Side by side, since each leaves processors idle for a while. Journeys need the bundle, and quick answers.
  const all = await Promise.all([...checks(), bundles(), screenTests()]);
  results.push(...all.flat(), await walk());
  finish(results);
})();
