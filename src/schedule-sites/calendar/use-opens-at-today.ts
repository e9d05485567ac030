import { useLayoutEffect, useRef, useState } from "react";
import { type LayoutChangeEvent, type ScrollView, StyleSheet } from "react-native";
import { KEEPS_PLACE } from "@/platform/list-place";
import { parts } from "@/screen-kit/theme-tokens";

/**
 * Has a `steady` page open at today. The days that are over hang above its beginning until their height is known, and then
 * lie there to be scrolled to.
 */
export function useOpensAtToday() {
  const page = useRef<ScrollView>(null);
  const [height, setHeight] = useState(0);
  const placedAt = useRef(0);
  // At its beginning, a browser's page doesn't stay where it is by itself. Once the user has scrolled, it is left alone.
  useLayoutEffect(() => {
    if (KEEPS_PLACE || !height) return;
    const body: { scrollTop: number } = page.current?.getScrollableNode();
    const today = Math.round(height + parts.page.gap);
    if (![placedAt.current, today].includes(Math.round(body.scrollTop))) return;
    body.scrollTop = today;
    placedAt.current = Math.round(body.scrollTop);
  }, [height]);
  return {
    page,
    past: {
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => setHeight(nativeEvent.layout.height),
      style: height ? undefined : styles.above,
    },
  };
}

const styles = StyleSheet.create({
  above: { position: "absolute", bottom: "100%", left: parts.page.padding, right: parts.page.padding },
});
