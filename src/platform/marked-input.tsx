import { StyleSheet, Text, TextInput } from "react-native";
import type { MarkedInputProps } from "./marked-input-props";

/** A text box in which some stretches look different from the rest. */
export const MarkedInput = ({ pieces, marked, ...input }: MarkedInputProps) =>
  // Only an empty box is emptied by its value.
  pieces.some(({ isMarked }) => isMarked) ? (
    <TextInput {...input}>
      {pieces.map(({ text, isMarked }, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a piece is nothing but its place and its words
        <Text key={place} style={isMarked && [styles.marked, marked]}>
          {text}
        </Text>
      ))}
    </TextInput>
  ) : (
    <TextInput {...input} value={pieces.map(({ text }) => text).join("")} />
  );

const styles = StyleSheet.create({ marked: { fontWeight: "600" } });
