import { useEffect } from "react";

/** Some browsers can't, and each lets the display go off again once another tab is in front. */
export function KeepAwake() {
  useEffect(() => {
    const lock = navigator.wakeLock?.request("screen").catch(() => undefined);
    return () => void lock?.then((held) => held?.release());
  }, []);
  return null;
}
