import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { NativeScrollEvent, ScrollView } from "react-native";

/** Pages as wide as the window, to swipe through: which one is in front, and the way to another. */
export function useSwipedPages(width: number) {
  const strip = useRef<ScrollView>(null);
  const [shown, setShown] = useState(0);

  // A turned phone has pages of another width, and the strip would stand between two of them.
  const align = useEffectEvent((to: number) => strip.current?.scrollTo({ x: shown * to, animated: false }));
  useEffect(() => align(width), [width]);

  return {
    strip,
    shown,
    goTo(page: number): void {
      strip.current?.scrollTo({ x: page * width, animated: true });
      setShown(page);
    },
    /** Follows the finger; `last` is the place of the last page. */
    follow({ contentOffset }: NativeScrollEvent, last: number): void {
      const next = Math.round(contentOffset.x / width);
      if (next !== shown && next >= 0 && next <= last) setShown(next);
    },
  };
}
