import { useId } from "react";
import { StyleSheet } from "react-native";
import { fieldBox, Labelled } from "./labelled";
import { TextBox, type TextBoxProps } from "./text-box";

interface FieldProps extends TextBoxProps {
  /** Left out under a heading that says it; screen readers then take `accessibilityLabel`. */
  label?: string;
  hint?: string;
}

/** A labelled text field; takes every setting of the platform's own. */
export function Field({ label, hint, accessibilityLabel = label, style, ...input }: FieldProps) {
  const labelId = useId();
  return (
    <Labelled label={label} labelId={labelId} hint={hint}>
      <TextBox
        accessibilityLabel={accessibilityLabel}
        // Of a filled field, a phone's screen reader says what is in it, and its name only by this.
        accessibilityLabelledBy={label && label === accessibilityLabel ? labelId : undefined}
        {...input}
        style={[styles.field, input.multiline && styles.tall, style]}
      />
    </Labelled>
  );
}

const styles = StyleSheet.create({
  field: { ...fieldBox, fontSize: 16 },
  tall: { minHeight: 96, textAlignVertical: "top" },
});
