import type { ComponentProps, Ref } from "react";
import { StyleSheet, TextInput } from "react-native";
import { useFieldsRest } from "./fields-rest";
import { fieldBox, Labelled } from "./labelled";
import { useTheme } from "./theme";

interface FieldProps extends ComponentProps<typeof TextInput> {
  /** Left out under a heading that says it; screen readers then take `accessibilityLabel`. */
  label?: string;
  hint?: string;
  /** What is typed while the button is at work counts, too: it is for the next time. */
  goesOn?: boolean;
  /** For a form that moves on from field to field. */
  ref?: Ref<TextInput>;
}

/** A labelled text field; takes every setting of the platform's own. */
export function Field({ label, hint, goesOn = false, style, ...input }: FieldProps) {
  const theme = useTheme();
  const rests = useFieldsRest() && !goesOn;
  const editable = input.editable !== false && !rests;
  return (
    <Labelled label={label} hint={hint}>
      <TextInput
        accessibilityLabel={label}
        placeholderTextColor={theme.faint}
        {...input}
        editable={editable}
        style={[
          styles.field,
          { borderColor: theme.border, outlineColor: theme.primary, color: theme.text },
          // What can only be read doesn't look like something to type in.
          { backgroundColor: editable ? theme.card : theme.bg },
          input.multiline && styles.tall,
          style,
        ]}
      />
    </Labelled>
  );
}

const styles = StyleSheet.create({
  field: { ...fieldBox, fontSize: 16 },
  tall: { minHeight: 96, textAlignVertical: "top" },
});
