// `npm test`: everything.
const { walk } = require("./journeys");
const { checks, exportFor, finish, jest, routeTypes, step } = require("./steps");

(async () => {
  const results = [await routeTypes()];
  results.push(...(await Promise.all(checks())));
  // With an empty cache each screen test would compile the whole app for itself, so one goes ahead, beside the bundles.
  const ahead = step("the app, compiled for its tests", "npx", ["jest", "src/app-frame/shell/sign-in.test.tsx"]);
  results.push(await exportFor("android"), await exportFor("web"), await ahead, await jest("tests"));
  results.push(await walk());
  finish(results);
})();
