import { useLayoutEffect, useRef, useState } from "react";
import { type ScrollView, StyleSheet, type View } from "react-native";
import { holdBelow, KEEPS_PLACE } from "@/platform/list-place";
import { parts } from "@/screen-kit/theme-tokens";

/**
 * Has a `steady` page open at today. The days that are over hang above its beginning until their height is known, and then
 * lie there to be scrolled to.
 */
export function useOpensAtToday(isAnythingOver: boolean) {
  const page = useRef<ScrollView>(null);
  const past = useRef<View>(null);
  const [isPlaced, setPlaced] = useState(!KEEPS_PLACE);
  useLayoutEffect(
    () => (isAnythingOver ? holdBelow(past.current, page.current, parts.page.gap) : undefined),
    [isAnythingOver],
  );
  return {
    page,
    past: { ref: past, onLayout: () => setPlaced(true), style: isPlaced ? undefined : styles.above },
  };
}

const styles = StyleSheet.create({
  above: { position: "absolute", bottom: "100%", left: parts.page.padding, right: parts.page.padding },
});
