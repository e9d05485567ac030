import { useEffect } from "react";
import { FlatList, StyleSheet, Text } from "react-native";
import { Loading } from "@/screen-kit/screen-states";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useFileRead } from "../use-file-read";
import { readText } from "./read-text";

interface FileTextProps {
  url: string;
  /** It can't be read, or it is too long. */
  onNothing: () => void;
}

/** A text file to read. */
export function FileText({ url, onNothing }: FileTextProps) {
  const { bg, text, muted } = useTheme();
  const { data, isError } = useFileRead(url, readText);
  useEffect(() => {
    if (isError) onNothing();
  }, [isError, onNothing]);
  if (!data) return <Loading />;
  const hint = data.isCut ? "That's the start of it. Share it to read the rest." : !data.text && "This file is empty.";
  return (
    <FlatList
      data={blocksOf(data.text)}
      keyExtractor={(_block, index) => `${index}`}
      renderItem={({ item }) => (
        <Text selectable style={[styles.words, { color: text }]}>
          {item}
        </Text>
      )}
      ListFooterComponent={hint ? <Text style={[font.callout, styles.hint, { color: muted }]}>{hint}</Text> : null}
      contentContainerStyle={styles.text}
      style={{ backgroundColor: bg }}
    />
  );
}

/** Whole lines, as many together as a phone draws at once without a stop. */
const blocksOf = (text: string) =>
  (text.match(/.{1,4000}(?:\n|$)|.{1,4000}/gs) ?? []).map((block) => block.replace(/\n$/, ""));

const styles = StyleSheet.create({
  text: { padding: space.lg },
  words: { fontFamily: "monospace", fontSize: 14, lineHeight: 20 },
  hint: { paddingTop: space.md },
});
