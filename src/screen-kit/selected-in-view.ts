import { useEffect, useRef } from "react";
import type { LayoutChangeEvent, ScrollView } from "react-native";
import { space } from "./theme-tokens";

/** Enough to see that there are options before the selected one. */
const PEEK = space.xxl * 2;

/** Keeps the selected option of a sideways strip on screen, also when a link opened the screen on a far one. */
export function useSelectedInView(selected: string) {
  const strip = useRef<ScrollView>(null);
  const lefts = useRef(new Map<string, number>());
  const isLookingElsewhere = useRef(false);

  useEffect(() => {
    isLookingElsewhere.current = false;
    const left = lefts.current.get(selected);
    if (left !== undefined) strip.current?.scrollTo({ x: Math.max(0, left - PEEK) });
  }, [selected]);

  const place = (key: string, { nativeEvent }: LayoutChangeEvent) => {
    const { x } = nativeEvent.layout;
    lefts.current.set(key, x);
    // Counts arrive later and push it on.
    if (key === selected && !isLookingElsewhere.current)
      strip.current?.scrollTo({ x: Math.max(0, x - PEEK), animated: false });
  };
  const onScrollBeginDrag = () => {
    isLookingElsewhere.current = true;
  };
  return { strip, place, onScrollBeginDrag };
}
