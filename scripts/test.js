// `npm test`: everything.
const { walk } = require("./journeys");
const { checks, exportFor, finish, jest, routeTypes, step } = require("./steps");

/** They wait for answers most of the time, and leave the processors to the others then. */
async function journeys() {
  const isBuilt = await exportFor("web");
  return [isBuilt, isBuilt && (await walk())];
}

/** With an empty cache each screen test would compile the whole app for itself, so one goes ahead that loads all of it. */
const screenTests = async () => [
  await step("the app, compiled for its tests", "npx", ["jest", "src/shell/addresses.test.tsx"]),
  await jest("tests"),
];

(async () => {
  const results = [await routeTypes()];
  const all = await Promise.all([journeys(), screenTests(), ...checks(), exportFor("android")]);
  finish([...results, ...all.flat()]);
})();
