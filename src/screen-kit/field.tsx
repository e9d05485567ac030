import { StyleSheet } from "react-native";
import { fieldBox, Labelled } from "./labelled";
import { TextBox, type TextBoxProps } from "./text-box";

interface FieldProps extends TextBoxProps {
  /** Left out under a heading that says it; screen readers then take `accessibilityLabel`. */
  label?: string;
  hint?: string;
}

/** A labelled text field; takes every setting of the platform's own. */
export const Field = ({ label, hint, style, ...input }: FieldProps) => (
  <Labelled label={label} hint={hint}>
    <TextBox accessibilityLabel={label} {...input} style={[styles.field, input.multiline && styles.tall, style]} />
  </Labelled>
);

const styles = StyleSheet.create({
  field: { ...fieldBox, fontSize: 16 },
  tall: { minHeight: 96, textAlignVertical: "top" },
});
