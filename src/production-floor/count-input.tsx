import type { ComponentProps } from "react";
import { StyleSheet, TextInput } from "react-native";
import { useFieldsRest } from "@/screen-kit/fields-rest";
import { radius, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";

interface CountInputProps extends ComponentProps<typeof TextInput> {
  onChangeText: (digits: string) => void;
}

/** A small box for a number of pieces, beside the words that say what it counts. */
export function CountInput({ onChangeText, ...input }: CountInputProps) {
  const { text: color, border: borderColor, card: backgroundColor, primary: outlineColor } = useTheme();
  return (
    <TextInput
      inputMode="numeric"
      selectTextOnFocus
      editable={!useFieldsRest()}
      {...input}
      onChangeText={(typed) => onChangeText(typed.replace(/\D/g, ""))}
      style={[styles.input, equalDigits, { color, borderColor, backgroundColor, outlineColor }]}
    />
  );
}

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
