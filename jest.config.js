const preset = require("jest-expo/android/jest-preset");

const { displayName: _platformName, ...shared } = preset;
const scripts = "\\.[jt]sx?$";
const [babelJest, babelOptions] = preset.transform[scripts];

/** Tests run what ships: compiled for the phone's script engine, and the app's own code by the React Compiler, too. */
const compiled = (caller) => [
  babelJest,
  { ...babelOptions, caller: { ...babelOptions.caller, engine: "hermes", ...caller } },
];

/** @type {import("jest").Config} */
module.exports = {
  ...shared,
  transform: {
    "/node_modules/.+\\.[jt]sx?$": compiled({ isNodeModule: true }),
    ...preset.transform,
    [scripts]: compiled({ supportsReactCompiler: true }),
  },
  testEnvironment: "<rootDir>/src/testing/environment.js",
  testMatch: ["<rootDir>/{src,sample-server,scripts}/**/*.test.{ts,tsx}"],
  dependencyExtractor: "<rootDir>/src/testing/imports.js",
  globalSetup: "<rootDir>/src/testing/time-zone.js",
  setupFiles: [...(preset.setupFiles ?? []), "<rootDir>/src/testing/set-up.ts"],
  // Only ends what hangs: on a busy machine a test may take minutes.
  testTimeout: 600_000,
};
