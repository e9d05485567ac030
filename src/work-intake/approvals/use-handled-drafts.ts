import { useEffect, useEffectEvent } from "react";
import { useKept } from "@/screen-kit/saving/use-kept";

/** What the user has done to a draft. */
export interface Handled {
  /** The words as they were changed, and what the draft is called. */
  words?: string;
  heading?: string;
  decision?: "under way" | "done";
}

const NONE: readonly (readonly [id: string, Handled])[] = [];

/** By the drafts' ids. Whoever leaves one half written, or on its way, finds it so again, wherever it is listed. */
export function useHandledDrafts() {
  const [handled, setHandled] = useKept("drafts to approve", NONE);
  // One that the server offers again can be decided again.
  const forgetDone = useEffectEvent(() => setHandled((all) => all.filter(([, { decision }]) => decision !== "done")));
  useEffect(() => () => forgetDone(), []);
  return {
    handled: new Map(handled),
    handle: (id: string, change: Handled) =>
      setHandled((all) => [...all.filter(([other]) => other !== id), [id, change]]),
  };
}
