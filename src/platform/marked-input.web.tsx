import { useState } from "react";
import { StyleSheet, Text, TextInput, View } from "react-native";
import type { MarkedInputProps } from "./marked-input-props";

/** A browser's text box holds plain text alone, so the marks lie over it: the same words, unseen, on their colour. */
export function MarkedInput({ pieces, marked: { color }, style, ...input }: MarkedInputProps) {
  const [scrolled, setScrolled] = useState(0);
  return (
    <View style={styles.box}>
      <TextInput
        {...input}
        value={pieces.map(({ text }) => text).join("")}
        onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y)}
        style={style}
      />
      <View aria-hidden style={styles.marks}>
        <Text style={[style, styles.words, { transform: [{ translateY: -scrolled }] }]}>
          {pieces.map(({ text, isMarked }, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a piece is nothing but its place and its words
            <Text key={place} style={isMarked && [styles.marked, { backgroundColor: color }]}>
              {text}
            </Text>
          ))}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flex: 1 },
  marks: { ...StyleSheet.absoluteFill, overflow: "hidden", pointerEvents: "none", opacity: 0.25 },
  words: {
    maxHeight: "none" as never,
    backgroundColor: "transparent",
    borderColor: "transparent",
    color: "transparent",
  },
  marked: { borderRadius: 4 },
});
