// `npm test`: everything.
const { walk } = require("./journeys");
const { checks, exportFor, finish, jest, routeTypes } = require("./steps");

(async () => {
  const results = [await routeTypes()];
  results.push(...(await Promise.all(checks())));
  // One bundle at a time beside the tests: each takes all the cores it can get.
  const bundles = async () => [await exportFor("android"), await exportFor("web")];
  const [tests, exported] = await Promise.all([jest("tests"), bundles()]);
  results.push(tests, ...exported);
  results.push(await walk());
  finish(results);
})();
