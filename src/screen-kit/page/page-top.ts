import { createContext, type ReactNode, type RefObject, use, useEffect, useEffectEvent, useRef, useState } from "react";
import type { View } from "react-native";
import { PageMoves } from "./page-moves";

interface Top {
  /** The page itself, which doesn't move. */
  page: RefObject<View | null>;
  /** Lays something over the page's upper edge. */
  lay: (bar?: ReactNode) => void;
  /** Scrolls until a part of the page lies at that edge. */
  bringUp: (part: View) => void;
  /** Takes no taps for a moment. */
  rest: () => void;
  /** Whether a finger drags something on the page, which it doesn't pull down meanwhile. */
  drag: (isUnderWay: boolean) => void;
}

export const PageTop = createContext<Top | null>(null);

/**
 * Keeps the headings of a long table in sight (sticky): `bar` lies over the page's upper edge for as long as the view
 * that is given the returned ref passes under it.
 */
export function useBarOnTop(bar: ReactNode, height: number) {
  const table = useRef<View>(null);
  const top = use(PageTop);
  const moves = use(PageMoves);
  const [isUnder, setUnder] = useState(false);
  const look = useEffectEvent(() =>
    top?.page.current?.measureInWindow((_left, edge) =>
      table.current?.measureInWindow((_x, start, _width, length) =>
        setUnder(start < edge && start + length > edge + 2 * height),
      ),
    ),
  );
  useEffect(() => moves?.listen(() => look()), [moves]);
  useEffect(() => {
    if (isUnder) top?.lay(bar);
    return () => top?.lay();
  }, [top, isUnder, bar]);
  return table;
}

/**
 * For a form that opens further down than the button for it, where it may be out of sight: `<View {...useBroughtUp(isNew)}>`
 * comes up as soon as it is there. One that was left open before, and is found again, stays where it is.
 */
export function useBroughtUp(isNew: boolean) {
  const ref = useRef<View>(null);
  const isDone = useRef(!isNew);
  const top = use(PageTop);
  const onLayout = () => {
    if (ref.current && !isDone.current) top?.bringUp(ref.current);
    isDone.current = true;
  };
  return { ref, onLayout };
}

/** For a view that a finger drags about in: `<View {...useOwnDrag()}>` isn't pulled down to refresh the page. */
export function useOwnDrag() {
  const drag = use(PageTop)?.drag;
  useEffect(() => () => drag?.(false), [drag]);
  const ends = () => drag?.(false);
  return { onTouchStart: () => drag?.(true), onTouchEnd: ends, onTouchCancel: ends };
}

function useRestWhen<Shown>(shown: Shown, isLate: (now: Shown, before: Shown) => boolean, ownRest?: () => void): void {
  const top = use(PageTop);
  const before = useRef(shown);
  const look = useEffectEvent((now: Shown) => {
    if (isLate(now, before.current)) (ownRest ?? top?.rest)?.();
    before.current = now;
  });
  useEffect(() => look(shown), [shown]);
}

/**
 * For a part that comes in late and pushes on what lies below it: who taps right then means what stood there before, so
 * until the user can have seen it, the page takes no taps. Where several come in, one after another, `there` counts them. A
 * screen without a `Page` gives the `rest` of its own.
 */
export const usePushesOn = (there: boolean | number, ownRest?: () => void): void =>
  useRestWhen(there, (now, before) => now > before, ownRest);

/**
 * For rows that leave once they are tapped: the next one moves up to where the finger is, and whoever taps twice by
 * accident means the first. `rows` tells how many there are; or which, where others may take their places.
 */
export const useRowsLeave = (rows: number | string, ownRest?: () => void): void =>
  useRestWhen(rows, (now, before) => now !== before, ownRest);
