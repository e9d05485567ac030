// A worker that has run the whole app takes a second to put its memory away, which Jest takes for a leak.
process.once("beforeExit", () => process.exit());

module.exports = require(require("jest-expo/android/jest-preset").testEnvironment);
