import type { Ref } from "react";
import type { TextInput, TextInputProps } from "react-native";

export interface MarkedInputProps extends Omit<TextInputProps, "value"> {
  /** The text, cut where its look changes. */
  pieces: { text: string; isMarked: boolean }[];
  marked: { color: string; backgroundColor: string };
  ref?: Ref<TextInput>;
}
