import { openAuthSessionAsync } from "expo-web-browser";
import { Linking } from "react-native";
import type { WindowResult } from "./sign-in-window-result";

/** Where the server's sign-in page sends the user back to. */
export const RETURN_LINK = "zovri://oauth";

/** Shows the sign-in page over the app until it comes back. */
export async function openSignInWindow(address: string): Promise<WindowResult> {
  const result = await openAuthSessionAsync(address, RETURN_LINK);
  if (result.type === "success") return { type: "success", url: result.url };
  // Android says "dismiss" when the user closes the window.
  return { type: result.type === "cancel" || result.type === "dismiss" ? "cancel" : "blocked" };
}

/** Only a browser's window has to hand its answer over by itself. */
export function answerWaitingWindow(): void {}

/** Leaves the app for the sign-in page in the phone's browser, which comes back by the return link. */
export const openSignInInBrowser = (address: string): Promise<void> => Linking.openURL(address);
