import type { Href } from "expo-router";
import { linkTap } from "@/platform/link-tap";
import { isTapHandled, markTapHandled } from "./handled-taps";

let waiting: Href | undefined;

/** Keeps the link that has started the app, until the sign-in is known and Home stands under it. */
export function openOverHome(address: Href): void {
  waiting = address;
}

/** Whether the phone has opened the app with a link that was followed before. */
export function isOpenedAgain(): boolean {
  const tap = linkTap();
  return !!tap && isTapHandled(tap);
}

/** The link that waits, if any. It is given out once, and whatever link has started the app counts as followed. */
export function takeOpenedFromOutside(): Href | undefined {
  const tap = linkTap();
  if (tap && !isTapHandled(tap)) markTapHandled(tap);
  const address = waiting;
  waiting = undefined;
  return address;
}
