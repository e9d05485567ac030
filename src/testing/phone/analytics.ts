/** The analytics service's client. What the app reports can be read from the functions of its prototype. */
jest.mock("posthog-react-native", () => {
  class PostHog {}
  const reports = ["capture", "captureException", "screen", "identify", "group", "register", "reset", "flush"];
  Object.assign(PostHog.prototype, Object.fromEntries(reports.map((name) => [name, jest.fn()])));
  return { PostHog, PostHogProvider: ({ children }: { children: unknown }) => children };
});

process.env.EXPO_PUBLIC_ANALYTICS_KEY = "a-project";
