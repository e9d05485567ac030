import { useSyncExternalStore } from "react";

/** A value that lives outside the screens, for as long as the app runs; what draws it with `useValue` follows it. */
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
    set(next: Value): void {
      value = next;
      for (const look of watchers) look();
    },
    useValue: (): Value => useSyncExternalStore(watch, get),
  };
}
