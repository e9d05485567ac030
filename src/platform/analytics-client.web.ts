import type { PostHog, PostHogProvider } from "posthog-react-native";

/** What is tried in the preview is nobody's work day, so it reports nothing. */
export const openAnalytics = (..._: unknown[]): { client: PostHog; Provider: typeof PostHogProvider } | null => null;
