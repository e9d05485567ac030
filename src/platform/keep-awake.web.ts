import { useEffect } from "react";

/** Some browsers can't, and each lets the display go off again once another tab is in front. Gives the way to end it. */
function hold(): () => void {
  const lock = navigator.wakeLock?.request("screen").catch(() => undefined);
  return () => void lock?.then((held) => held?.release());
}

export function KeepAwake() {
  useEffect(hold, []);
  return null;
}

export const awakeDuring = <T>(transfer: Promise<T>): Promise<T> => transfer.finally(hold());
