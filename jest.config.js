const preset = require("jest-expo/android/jest-preset");

const { displayName: _platformName, ...shared } = preset;
const scripts = "\\.[jt]sx?$";
const [babelJest, babelOptions] = preset.transform[scripts];

/** @type {import("jest").Config} */
module.exports = {
  ...shared,
  // Tests run what ships, so the React Compiler is on here, too.
  transform: {
    ...preset.transform,
    [scripts]: [babelJest, { ...babelOptions, caller: { ...babelOptions.caller, supportsReactCompiler: true } }],
  },
  testEnvironment: "<rootDir>/src/testing/environment.js",
  testMatch: ["<rootDir>/{src,sample-server,scripts}/**/*.test.{ts,tsx}"],
  dependencyExtractor: "<rootDir>/src/testing/imports.js",
  globalSetup: "<rootDir>/src/testing/time-zone.js",
  setupFiles: [...(preset.setupFiles ?? []), "<rootDir>/src/testing/set-up.ts"],
  // The first test of a run with an empty cache compiles the whole app.
  testTimeout: 60_000,
};
