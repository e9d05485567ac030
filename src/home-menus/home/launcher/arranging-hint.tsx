import { useState } from "react";
import { StyleSheet, Text } from "react-native";
import { font } from "@/screen-kit/theme";
import type { HomeInk } from "../home-ink";
import { GUTTER, SLACK } from "../page-layout";

/** Says how things are moved, wherever the page in front leaves that much `room` below them. */
export function ArrangingHint({ ink, room }: { ink: HomeInk; room: number }) {
  const [height, setHeight] = useState(Number.POSITIVE_INFINITY);
  return (
    <Text
      maxFontSizeMultiplier={1}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={[font.footnote, ink.shadow, styles.hint, { color: ink.soft, opacity: height <= room + SLACK ? 1 : 0 }]}
    >
      Hold anything and drag it to move it. Drag it to the side of the screen for another page.
    </Text>
  );
}

const styles = StyleSheet.create({
  hint: {
    position: "absolute",
    left: GUTTER + 4,
    right: GUTTER + 4,
    bottom: 0,
    lineHeight: 16,
    textAlign: "center",
    pointerEvents: "none",
  },
});
