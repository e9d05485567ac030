import type { PostHogOptions } from "posthog-react-native";
import { serverAddress } from "./server-address";

/**
 * Opens the client of the analytics service. Without a project to report to, its package isn't even loaded.
 * `beforeSend` may add to what the client notes by itself.
 */
export function openAnalytics(projectKey: string, host: string, beforeSend: PostHogOptions["before_send"]) {
  if (!projectKey) return null;
  const { PostHog, PostHogProvider } = require("posthog-react-native") as typeof import("posthog-react-native");
  const client = new PostHog(projectKey, {
    host,
    before_send: beforeSend,
    personProfiles: "identified_only",
    errorTracking: { autocapture: { uncaughtExceptions: true, unhandledRejections: true } },
    // The client finds @posthog/react-native-plugin by itself, which records the screens.
    enableSessionReplay: true,
    sessionReplayConfig: { maskAllTextInputs: true, maskAllImages: true },
    addTracingHeaders: [new URL(serverAddress).hostname],
    // These events hold the link that opened the app, and the link back from the sign-in holds its code.
    captureAppLifecycleEvents: false,
  });
  return { client, Provider: PostHogProvider };
}
