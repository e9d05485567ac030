/** No link has opened the app: a test's `initialUrl` names a screen, which the filter for links from outside would refuse. */
jest.mock("../../routes/+native-intent", () => ({}));
