import { useRef, useState } from "react";
import type { QueueEntry } from "@/records/floor";
import type { Floor } from "./use-floor";

/** Counts the pieces of one step that are done. One more or one fewer goes on from what is typed by then. */
export function usePieceCount(entry: QueueEntry, floor: Floor) {
  const [typed, setTyped] = useState<string>();
  // Quick taps, and one behind the last key, come before the next drawing.
  const typedNow = useRef<string>(undefined);
  const type = (text?: string) => {
    typedNow.current = text;
    setTyped(text);
  };
  const count = (done: number) => {
    type(undefined);
    floor.count(entry, done);
  };
  const countOn = (by: 1 | -1) => {
    const from = typedNow.current;
    if (from) return count(Math.min(Number(from), entry.target) + by);
    type(undefined);
    floor.countOn(entry, by);
  };
  return { typed, type, count, countOn };
}

export type PieceCount = ReturnType<typeof usePieceCount>;
