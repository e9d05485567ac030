/** A build that belongs to a project of the push service. */
jest.mock("expo-constants", () => {
  const { default: constants, ...others } = jest.requireActual("expo-constants");
  const expoConfig = { ...constants.expoConfig, extra: { eas: { projectId: "project-1" } } };
  return { ...others, __esModule: true, default: Object.create(constants, { expoConfig: { value: expoConfig } }) };
});
