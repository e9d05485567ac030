// `npm run check`: seconds, before every commit.
const { checks, finish, jest, routeTypes } = require("./steps");

(async () => {
  const addresses = await routeTypes();
  finish([addresses, ...(await Promise.all([...checks(), jest("tests of what changed", "--onlyChanged")]))]);
})();
