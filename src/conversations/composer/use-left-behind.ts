import { useEffect, useEffectEvent } from "react";
import { currentSignIn } from "@/app-frame/session";
import { useIsClosed } from "@/screen-kit/use-is-closed";

/** By place. Not in the cache of reads, which forgets what no screen has shown for some minutes. */
const leftBehind = new Map<string, { unsent: unknown; signIn: number }>();

/**
 * For a message that fails after its screen has closed: `giveBack` keeps it until the same place is opened again by the
 * same person. On a screen that is still open, `takeUp` gets it at once.
 */
export function useLeftBehind<Unsent>(place: string, takeUp: (unsent: Unsent) => void) {
  const isClosed = useIsClosed();
  const open = useEffectEvent(() => {
    const left = leftBehind.get(place);
    leftBehind.delete(place);
    if (left?.signIn === currentSignIn()) takeUp(left.unsent as Unsent);
  });
  useEffect(() => open(), []);

  /**
   * @param signIn The one under which it was sent.
   * @returns Whether the screen was still there to take it up.
   */
  return function giveBack(unsent: Unsent, signIn: number): boolean {
    if (!isClosed()) takeUp(unsent);
    else if (signIn === currentSignIn()) leftBehind.set(place, { unsent, signIn });
    return !isClosed();
  };
}
