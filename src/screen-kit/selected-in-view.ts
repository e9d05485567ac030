import { useEffect, useRef } from "react";
import type { LayoutChangeEvent, ScrollView } from "react-native";
import { space } from "./theme-tokens";

/** Enough to see that there are options before the selected one. */
const PEEK = space.xxl * 2;

/** Keeps the selected option of a sideways strip on screen, also when a link opened the screen on a far one. */
export function useSelectedInView(selected: string) {
  const strip = useRef<ScrollView>(null);
  const lefts = useRef(new Map<string, number>());

  useEffect(() => {
    const left = lefts.current.get(selected);
    if (left !== undefined) strip.current?.scrollTo({ x: Math.max(0, left - PEEK) });
  }, [selected]);

  const place = (key: string, { nativeEvent }: LayoutChangeEvent) => {
    const { x } = nativeEvent.layout;
    if (key === selected && !lefts.current.has(key))
      strip.current?.scrollTo({ x: Math.max(0, x - PEEK), animated: false });
    lefts.current.set(key, x);
  };
  return { strip, place };
}
