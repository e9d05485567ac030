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
  // A browser's page is put back to today by hand, until the user scrolls: from then on it keeps its place by itself.
  useLayoutEffect(() => {
    const body: HTMLElement | undefined = KEEPS_PLACE ? undefined : page.current?.getScrollableNode();
    if (!body || !height || Math.round(body.scrollTop) !== placedAt.current) return;
    body.style.setProperty("overflow-anchor", "none");
    body.scrollTop = height + parts.page.gap;
    placedAt.current = Math.round(body.scrollTop);
    body.onscroll = () => {
      if (Math.round(body.scrollTop) !== placedAt.current) body.style.removeProperty("overflow-anchor");
    };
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
