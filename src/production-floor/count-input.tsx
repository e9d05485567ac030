import { StyleSheet } from "react-native";
import { TextBox, type TextBoxProps } from "@/screen-kit/text-box";
import { radius } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";

interface CountInputProps extends TextBoxProps {
  onChangeText: (digits: string) => void;
}

/** A small box for a number of pieces, beside the words that say what it counts. */
export const CountInput = ({ onChangeText, ...input }: CountInputProps) => (
  <TextBox
    inputMode="numeric"
    selectTextOnFocus
    {...input}
    onChangeText={(typed) => onChangeText(typed.replace(/\D/g, ""))}
    style={[styles.input, equalDigits]}
  />
);

const styles = StyleSheet.create({
  input: {
    width: 76,
    minHeight: 48,
    fontSize: 18,
    fontWeight: "700",
    textAlign: "center",
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.md,
  },
});
