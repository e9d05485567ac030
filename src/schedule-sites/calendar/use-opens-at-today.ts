import { useLayoutEffect, useRef, useState } from "react";
import { type ScrollView, StyleSheet, type View } from "react-native";
import { KEEPS_PLACE } from "@/platform/list-place";
import { parts } from "@/screen-kit/theme-tokens";

/**
 * Has a `steady` page open at today. The days that are over hang above its beginning until their height is known, and then
 * lie there to be scrolled to.
 */
export function useOpensAtToday(isAnythingOver: boolean) {
  const page = useRef<ScrollView>(null);
  const past = useRef<View>(null);
  const [isPlaced, setPlaced] = useState(!KEEPS_PLACE);
  useLayoutEffect(() => {
    if (KEEPS_PLACE || !isAnythingOver) return;
    return holdBelow(past.current as unknown as HTMLElement, page.current?.getScrollableNode());
  }, [isAnythingOver]);
  return {
    page,
    past: { ref: past, onLayout: () => setPlaced(true), style: isPlaced ? undefined : styles.above },
  };
}

/** A browser's page is put back to today by hand, until the user scrolls: from then on it keeps its place by itself. */
function holdBelow(past: HTMLElement, body: HTMLElement) {
  let placedAt = 0;
  const grown = new ResizeObserver(() => {
    body.scrollTop = past.offsetHeight + parts.page.gap;
    placedAt = body.scrollTop;
  });
  const letGo = () => {
    grown.disconnect();
    body.onscroll = null;
    body.style.removeProperty("overflow-anchor");
  };
  body.style.setProperty("overflow-anchor", "none");
  body.onscroll = () => {
    if (body.scrollTop !== placedAt) letGo();
  };
  if (past.parentElement) grown.observe(past.parentElement);
  return letGo;
}

const styles = StyleSheet.create({
  above: { position: "absolute", bottom: "100%", left: parts.page.padding, right: parts.page.padding },
});
