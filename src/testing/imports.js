const { readdirSync } = require("node:fs");
const { join } = require("node:path");

const ROUTES = join(__dirname, "../routes");
const screens = readdirSync(ROUTES, { recursive: true, encoding: "utf8" }).filter((file) => file.endsWith(".tsx"));

/**
 * Jest finds the tests that rest on a change by their imports. What opens screens by their addresses imports none of
 * them, so that here it has them all.
 */
module.exports = {
  getCacheKey: () => screens.join(),
  extract(code, _file, importsOf) {
    const opensScreens = code.includes('renderRouter("src/routes"');
    return [...importsOf(code), ...(opensScreens ? screens.map((file) => join(ROUTES, file)) : [])];
  },
};
