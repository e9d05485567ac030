import { useEffect, useEffectEvent, useRef } from "react";
import type { ScrollView, View } from "react-native";
import { space } from "./theme-tokens";

/** Enough to see that there are options before the selected one. */
const PEEK = space.xxl * 2;

/**
 * Keeps the selected option of a sideways strip on screen, also when a link opened the screen on a far one. `strip` is
 * for the `ScrollView`, `row` for the one view in it, and `option` for each option in that.
 */
export function useSelectedInView(selected: string) {
  const strip = useRef<ScrollView>(null);
  const row = useRef<View>(null);
  const options = useRef(new Map<string, View>());
  const isLookingElsewhere = useRef(false);

  // Asked anew each time: counts that arrive push the options on.
  const show = (key: string, animated: boolean) => {
    if (row.current)
      options.current
        .get(key)
        ?.measureLayout(row.current, (left) => strip.current?.scrollTo({ x: Math.max(0, left - PEEK), animated }));
  };
  const showChosen = useEffectEvent((key: string) => show(key, true));
  useEffect(() => {
    isLookingElsewhere.current = false;
    showChosen(selected);
  }, [selected]);

  return {
    strip: {
      ref: strip,
      onScrollBeginDrag() {
        isLookingElsewhere.current = true;
      },
    },
    row: {
      ref: row,
      onLayout: () => !isLookingElsewhere.current && show(selected, false),
    },
    option: (key: string) => ({
      ref(view: View | null) {
        if (view) options.current.set(key, view);
        else options.current.delete(key);
      },
    }),
  };
}
