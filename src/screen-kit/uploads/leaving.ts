import { isAway, onAppState, whenActive } from "@/platform/app-state";
import { type KeptUpload, noteUpload } from "./kept-uploads";
import { pause } from "./stopping";

/** In milliseconds: a phone that comes out of a pocket has to find its network again. */
const NETWORK_IS_BACK_AFTER = 2_000;

/**
 * Watches whether the user leaves the app while a file goes up. Android stops the app then, so what fails says nothing of
 * the file or the signal. It may end the app, too, and then the note tells the next run that nobody had stopped the file.
 */
export function watchLeaving({ id, wasLeft = false }: KeptUpload, isStopped: () => boolean) {
  let hasLeft = isAway();
  if (hasLeft !== wasLeft) noteUpload(id, { wasLeft: hasLeft });
  const end = onAppState((state) => {
    hasLeft = true;
    noteUpload(id, { wasLeft: state === "away" && !isStopped() });
  });
  return { hasLeft: () => hasLeft, end };
}

/** Waits until the user is back in the app, and the phone ready to send. */
export async function untilBack(signal: AbortSignal): Promise<void> {
  await new Promise<void>((resolve) => whenActive(resolve));
  await pause(NETWORK_IS_BACK_AFTER, signal);
}
