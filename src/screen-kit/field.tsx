import { useId } from "react";
import { StyleSheet } from "react-native";
import { labelledBy } from "@/platform/labelled-by";
import { fieldBox, Labelled } from "./labelled";
import { TextBox, type TextBoxProps } from "./text-box";

interface FieldProps extends TextBoxProps {
  /** Left out under a heading that says it; screen readers then take `accessibilityLabel`. */
  label?: string;
  hint?: string;
}

/** A labelled text field; takes every setting of the platform's own. */
export function Field({ label, hint, accessibilityLabel = label, style, ...input }: FieldProps) {
  const id = useId();
  // A field with nothing in it says its own name, and with the label's would say it twice.
  const labelId = label && (input.value || input.placeholder) ? id : undefined;
  return (
    <Labelled label={label} labelId={labelId} hint={hint}>
      <TextBox
        accessibilityLabel={accessibilityLabel}
        {...(labelId && labelledBy(labelId))}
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
