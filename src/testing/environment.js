const { testEnvironment } = require("jest-expo/android/jest-preset");
const Environment = require(testEnvironment);

// A worker that has run the whole app takes a second to put its memory away, which Jest takes for a leak.
process.once("beforeExit", () => process.exit());

module.exports = class extends Environment {
  constructor(...given) {
    super(...given);
    // React and the app make thousands of errors that nobody reads. Jest has each keep a hundred lines of its way.
    this.global.Error.stackTraceLimit = 10;
  }
};
