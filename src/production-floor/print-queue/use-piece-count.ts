import { useState } from "react";
import type { QueueEntry } from "@/records/floor";
import type { Floor } from "./use-floor";

/** Counts the pieces of one step that are done. One more or one fewer goes on from what is typed by then. */
export function usePieceCount(entry: QueueEntry, floor: Floor) {
  const [typed, type] = useState<string>();
  const count = (done: number) => {
    type(undefined);
    floor.count(entry, done);
  };
  return {
    typed,
    type,
    count,
    countOn: (by: 1 | -1) => (typed === undefined ? floor.countOn(entry, by) : count(Number(typed) + by)),
  };
}

export type PieceCount = ReturnType<typeof usePieceCount>;
