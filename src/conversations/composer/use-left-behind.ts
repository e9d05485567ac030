import { useEffect, useEffectEvent } from "react";
import { currentSignIn } from "@/app-frame/session";
import { useScreenFocused } from "@/screen-kit/screen-focus";
import { useIsClosed } from "@/screen-kit/use-is-closed";

/** By place. Not in the cache of reads, which forgets what no screen has shown for some minutes. */
const leftBehind = new Map<string, { unsent: unknown; signIn: number }>();

/** What looks for them on each screen that the user sees. */
const lookers = new Set<() => void>();

/** For what is done with after all, unless somebody has come back to it. */
export function forgetLeftBehind(place: string, unsent: unknown): void {
  if (leftBehind.get(place)?.unsent === unsent) leftBehind.delete(place);
}

/**
 * For a message that fails after its screen has closed: `giveBack` keeps it until the same person sees the same place
 * again, on whichever screen. On a screen that is still open, `takeUp` gets it at once.
 */
export function useLeftBehind<Unsent>(place: string, takeUp: (unsent: Unsent) => void) {
  const isClosed = useIsClosed();
  const isSeen = useScreenFocused();
  const look = useEffectEvent(() => {
    const left = leftBehind.get(place);
    leftBehind.delete(place);
    if (left?.signIn === currentSignIn()) takeUp(left.unsent as Unsent);
  });
  useEffect(() => {
    if (!isSeen) return;
    const looker = () => look();
    looker();
    lookers.add(looker);
    return () => void lookers.delete(looker);
  }, [isSeen]);

  /**
   * @param signIn The one under which it was sent.
   * @returns Whether a screen was there to take it up.
   */
  return function giveBack(unsent: Unsent, signIn: number): boolean {
    if (!isClosed()) {
      takeUp(unsent);
      return true;
    }
    if (signIn !== currentSignIn()) return false;
    leftBehind.set(place, { unsent, signIn });
    for (const look of lookers) look();
    return !leftBehind.has(place);
  };
}
