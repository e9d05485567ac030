import { useEffect, useEffectEvent, useState } from "react";
import { currentSignIn } from "@/app-frame/session";
import { useScreenFocused } from "@/screen-kit/screen-focus";
import { useIsClosed } from "@/screen-kit/use-is-closed";

interface Left {
  unsent: unknown;
  signIn: number;
}

/** By place, the earliest first. Not in the cache of reads, which forgets what no screen has shown for some minutes. */
const leftBehind = new Map<string, Left[]>();

/** What looks for them on each screen that the user sees. */
const lookers = new Set<() => void>();

/** For what is done with after all, unless somebody has come back to it. */
export const forgetLeftBehind = (place: string, unsent: unknown): void =>
  void leftBehind.set(
    place,
    (leftBehind.get(place) ?? []).filter((left) => left.unsent !== unsent),
  );

/**
 * For a message that fails after its screen has closed: `giveBack` keeps it until the same person sees the same place
 * again, on whichever screen. On a screen that is still open, `takeUp` gets it at once.
 *
 * @param begun What stands in the box and hasn't been sent. Whoever only looks something up finds it there again.
 */
export function useLeftBehind<Unsent>(
  place: string,
  takeUp: (unsent: Unsent) => void,
  begun: () => Unsent[] = () => [],
) {
  const isClosed = useIsClosed();
  const isSeen = useScreenFocused();
  const [openedBy] = useState(currentSignIn);
  const look = useEffectEvent(() => {
    const left = leftBehind.get(place) ?? [];
    leftBehind.delete(place);
    for (const { unsent, signIn } of left) if (signIn === currentSignIn()) takeUp(unsent as Unsent);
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
  function giveBack(unsent: Unsent, signIn: number): boolean {
    if (!isClosed()) {
      takeUp(unsent);
      return true;
    }
    if (signIn !== currentSignIn()) return false;
    leftBehind.set(place, [...(leftBehind.get(place) ?? []), { unsent, signIn }]);
    for (const look of lookers) look();
    return !leftBehind.has(place);
  }

  const onLeaving = useEffectEvent(() => {
    for (const unsent of begun()) giveBack(unsent, openedBy);
  });
  useEffect(() => () => onLeaving(), []);

  return giveBack;
}
