import { useState } from "react";
import { addClearingStep, currentSignIn } from "@/app-frame/session";
import { sharedValue, useShared } from "@/platform/shared-value";

/** By place. */
const kept = new Map<string, ReturnType<typeof sharedValue<unknown>>>();

addClearingStep(async () => {
  for (const value of kept.values()) value.set(undefined);
});

/**
 * A value that stays while nobody looks: what is on its way, or half typed. Whoever leaves the place and comes back finds it
 * there, and doesn't do it again.
 */
export function useKept<Value>(place: string) {
  const [signIn] = useState(currentSignIn);
  const value = kept.get(place) ?? sharedValue<unknown>(undefined);
  kept.set(place, value);
  const keep = (next?: Value) => {
    if (signIn === currentSignIn()) value.set(next);
  };
  return [useShared(value) as Value | undefined, keep] as const;
}
