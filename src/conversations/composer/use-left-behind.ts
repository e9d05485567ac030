import { useEffect, useEffectEvent, useRef } from "react";
import { queryCache } from "@/app-frame/query-cache";
import { currentSignIn } from "@/app-frame/session";

/**
 * For a message that fails after its screen has closed: `giveBack` keeps it until the same place is opened again by the
 * same person. On a screen that is still open, `takeUp` gets it at once.
 */
export function useLeftBehind<Unsent>(place: string, takeUp: (unsent: Unsent) => void) {
  const isClosed = useRef(false);
  const queryKey = ["left behind", place];
  const open = useEffectEvent(() => {
    const unsent = queryCache.getQueryData<Unsent>(queryKey);
    queryCache.removeQueries({ queryKey });
    if (unsent) takeUp(unsent);
  });
  useEffect(() => {
    isClosed.current = false;
    open();
    return () => {
      isClosed.current = true;
    };
  }, []);

  /** @param signIn The one under which it was sent. */
  return function giveBack(unsent: Unsent, signIn: number): void {
    if (!isClosed.current) takeUp(unsent);
    else if (signIn === currentSignIn()) queryCache.setQueryData(queryKey, unsent);
  };
}
