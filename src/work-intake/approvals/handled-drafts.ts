import { useEffect, useState } from "react";
import { addClearingStep, currentSignIn } from "@/app-frame/session";
import { sharedValue, useShared } from "@/platform/shared-value";

/** What the user has done to a draft. */
export interface Handled {
  /** The words as they were changed, and what the draft is called. */
  words?: string;
  heading?: string;
  decision?: "under way" | "done";
}

/** By the drafts' ids. */
const drafts = sharedValue<ReadonlyMap<string, Handled>>(new Map());
addClearingStep(async () => drafts.set(new Map()));

const forgetDone = () => drafts.set(new Map([...drafts.get()].filter(([, { decision }]) => decision !== "done")));

/** Whoever leaves a draft half written, or on its way, finds it so again, wherever it is listed. */
export function useHandledDrafts() {
  const [signIn] = useState(currentSignIn);
  // One that the server offers again can be decided again.
  useEffect(() => forgetDone, []);
  return {
    handled: useShared(drafts),
    handle(id: string, change: Handled): void {
      if (signIn === currentSignIn()) drafts.set(new Map(drafts.get()).set(id, change));
    },
  };
}
