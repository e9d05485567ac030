/*
 * Props of a text box that takes its text as `pieces` instead of a `value`.
 */
import type { Ref } from "react";
import type { TextInput, TextInputProps } from "react-native";
import type { PillTextProps } from "./pill-text";

export interface MarkedInputProps extends Omit<TextInputProps, "value">, Pick<PillTextProps, "pieces"> {
  marked: { color: string; backgroundColor: string };
  ref?: Ref<TextInput>;
}
