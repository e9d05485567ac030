import { useSyncExternalStore } from "react";

type SharedValue<Value> = ReturnType<typeof sharedValue<Value>>;

/**
 * A value that lives outside the screens (global state), for as long as the app runs; what draws it with `useShared`
 * follows it.
 */
export function sharedValue<Value>(first: Value) {
  let value = first;
  const watchers = new Set<() => void>();
  const get = () => value;
  const watch = (look: () => void) => {
    watchers.add(look);
    return () => watchers.delete(look);
  };
  return {
    get,
    watch,
    set(next: Value): void {
      value = next;
      for (const look of watchers) look();
    },
  };
}

export const useShared = <Value>({ watch, get }: SharedValue<Value>): Value => useSyncExternalStore(watch, get);
