import type { ComponentProps, Ref } from "react";
import { TextInput } from "react-native";
import { useFieldsRest } from "./fields-rest";
import { useTheme } from "./theme";

export interface TextBoxProps extends ComponentProps<typeof TextInput> {
  /** What is typed while the button is at work counts, too: it is for the next time. */
  goesOn?: boolean;
  /** For a form that moves on from field to field. */
  ref?: Ref<TextInput>;
}

/** Something to type in, in the app's colours; its size and frame are up to the caller. */
export function TextBox({ goesOn = false, editable: mayEdit = true, style, ...input }: TextBoxProps) {
  const theme = useTheme();
  const rests = useFieldsRest() && !goesOn;
  const editable = mayEdit && !rests;
  return (
    <TextInput
      placeholderTextColor={theme.faint}
      {...input}
      editable={editable}
      style={[
        { borderColor: theme.border, outlineColor: theme.primary, color: theme.text },
        // What can only be read doesn't look like something to type in.
        { backgroundColor: editable ? theme.card : theme.bg },
        style,
      ]}
    />
  );
}
