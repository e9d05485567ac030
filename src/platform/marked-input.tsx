import { StyleSheet, TextInput } from "react-native";
import type { MarkedInputProps } from "./marked-input-props";
import { PillText } from "./pill-text";

/** A text box in which some stretches look different from the rest. */
export const MarkedInput = ({ pieces, marked, ...input }: MarkedInputProps) =>
  // Only an empty box is emptied by its value.
  pieces.some(({ isMarked }) => isMarked) ? (
    <TextInput {...input}>
      <PillText pieces={pieces} pill={[styles.marked, marked]} />
    </TextInput>
  ) : (
    <TextInput {...input} value={pieces.map(({ text }) => text).join("")} />
  );

const styles = StyleSheet.create({ marked: { fontWeight: "600" } });
