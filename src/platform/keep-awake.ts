import { activateKeepAwakeAsync, deactivateKeepAwake, useKeepAwake } from "expo-keep-awake";
import { randomId } from "./random-id";

/** Keeps the phone's display on for as long as it is shown. */
export function KeepAwake() {
  useKeepAwake(undefined, { suppressDeactivateWarnings: true });
  return null;
}

/** The same until a transfer has ended: Android stops an app soon after the display has gone off. */
export function awakeDuring<T>(transfer: Promise<T>): Promise<T> {
  const tag = randomId();
  activateKeepAwakeAsync(tag).catch(() => {});
  return transfer.finally(() => void deactivateKeepAwake(tag).catch(() => {}));
}
