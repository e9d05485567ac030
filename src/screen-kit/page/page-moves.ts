import { createContext, useState } from "react";

/** Tells what lies on a page that it has moved under the screen. */
export const PageMoves = createContext<ReturnType<typeof newMoves> | null>(null);

function newMoves() {
  const listeners = new Set<() => void>();
  return {
    listen(listener: () => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    tell() {
      for (const listener of listeners) listener();
    },
  };
}

export const usePageMoves = () => useState(newMoves)[0];
