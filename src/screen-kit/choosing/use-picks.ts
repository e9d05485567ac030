import { useState } from "react";

/** The rows of a list that are being picked, to do something with them together. */
export function usePicks<Item extends { _id: string }>(items: readonly Item[]) {
  const [ids, setIds] = useState<ReadonlySet<string>>();
  // One that has left the list meanwhile counts no more.
  const picked = items.filter(({ _id }) => ids?.has(_id));
  return {
    picked,
    isOn: ids !== undefined,
    areAll: picked.length === items.length,
    has: (id: string) => !!ids?.has(id),
    start: () => setIds(new Set()),
    stop: () => setIds(undefined),
    pickAll: () => setIds(new Set(items.map(({ _id }) => _id))),
    toggle: (id: string) => setIds((now) => flip(id, now)),
  };
}

const flip = (id: string, ids: ReadonlySet<string> = new Set()): ReadonlySet<string> =>
  new Set(ids.has(id) ? [...ids].filter((other) => other !== id) : [...ids, id]);

export type Picks<Item extends { _id: string } = { _id: string }> = ReturnType<typeof usePicks<Item>>;
