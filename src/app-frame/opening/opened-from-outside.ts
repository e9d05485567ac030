import type { Href } from "expo-router";

let waiting: Href | undefined;

/** Keeps the link that has started the app, until the sign-in is known and Home stands under it. */
export function openOverHome(address: Href): void {
  waiting = address;
}

/** The link that waits, if any. It is given out once. */
export function takeOpenedFromOutside(): Href | undefined {
  const address = waiting;
  waiting = undefined;
  return address;
}
