import { useState } from "react";
import { StyleSheet, TextInput, View } from "react-native";
import type { MarkedInputProps } from "./marked-input-props";
import { PillText } from "./pill-text";

/** A browser's text box holds plain text alone, so the marks lie over it: the same words, unseen, on their colour. */
export function MarkedInput({ pieces, marked: { color }, style, ...input }: MarkedInputProps) {
  const [scrolled, setScrolled] = useState(0);
  return (
    <View style={styles.box}>
      <TextInput
        {...input}
        value={pieces.map(({ text }) => text).join("")}
        // It is the browser's own event here, which doesn't bring the place along.
        onScroll={({ currentTarget }) => setScrolled((currentTarget as unknown as HTMLElement).scrollTop)}
        style={[style, styles.field]}
      />
      <View aria-hidden style={styles.marks}>
        <PillText
          pieces={pieces}
          pill={[styles.marked, { backgroundColor: color }]}
          style={[style, styles.words, { transform: [{ translateY: -scrolled }] }]}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flex: 1 },
  // A scroll bar would narrow the words, and they would break elsewhere than under the marks.
  field: { scrollbarWidth: "none" } as object,
  marks: { ...StyleSheet.absoluteFill, overflow: "hidden", pointerEvents: "none", opacity: 0.25 },
  words: {
    maxHeight: "none" as never,
    backgroundColor: "transparent",
    borderColor: "transparent",
    color: "transparent",
  },
  marked: { borderRadius: 4 },
});
