import { useState } from "react";
import type { LineItem } from "@/records/lines";

/** The lines that are being picked, to do something with them together. */
export function usePicks(lines: readonly LineItem[]) {
  const [ids, setIds] = useState<ReadonlySet<string>>();
  // One that has left the job meanwhile counts no more.
  const picked = lines.filter(({ _id }) => ids?.has(_id));
  return {
    picked,
    isOn: ids !== undefined,
    areAll: picked.length === lines.length,
    has: (id: string) => !!ids?.has(id),
    start: () => setIds(new Set()),
    stop: () => setIds(undefined),
    pickAll: () => setIds(new Set(lines.map(({ _id }) => _id))),
    toggle: (id: string) => setIds((now) => flip(id, now)),
  };
}

const flip = (id: string, ids: ReadonlySet<string> = new Set()): ReadonlySet<string> =>
  new Set(ids.has(id) ? [...ids].filter((other) => other !== id) : [...ids, id]);

export type Picks = ReturnType<typeof usePicks>;
