import { router } from "expo-router";
import { openInstead } from "@/app-frame/opening/open-screen";

/** Closes a screen of the phone, also one that nothing lies under: a ring may have started the app. */
export function leavePhone(): void {
  if (router.canGoBack()) router.back();
  else openInstead("/");
}
