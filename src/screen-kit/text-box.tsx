import { type ComponentProps, type Ref, useEffect, useEffectEvent, useState } from "react";
import { TextInput } from "react-native";
import { useFieldsRest } from "./fields-rest";
import { useTheme } from "./theme";

export interface TextBoxProps extends Omit<ComponentProps<typeof TextInput>, "onSubmitEditing"> {
  /** What is typed while the button is at work counts, too: it is for the next time. */
  goesOn?: boolean;
  /** For a form that moves on from field to field. */
  ref?: Ref<TextInput>;
  /** Enter, with all that was typed before it. */
  onSubmitEditing?: () => void;
}

/** Something to type in, in the app's colours; its size and frame are up to the caller. */
export function TextBox({ goesOn = false, editable: mayEdit = true, onSubmitEditing, style, ...input }: TextBoxProps) {
  const theme = useTheme();
  const rests = useFieldsRest() && !goesOn;
  const editable = mayEdit && !rests;
  return (
    <TextInput
      placeholderTextColor={theme.faint}
      {...input}
      onSubmitEditing={useAfterLastKeys(onSubmitEditing)}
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

/**
 * Enter can arrive before React has drawn the last keys, and the handler of that moment doesn't know them. Whatever is drawn
 * with the Enter is drawn with them.
 */
function useAfterLastKeys(onEnter?: () => void): () => void {
  const [entered, setEntered] = useState(0);
  const enter = useEffectEvent(() => onEnter?.());
  useEffect(() => {
    if (entered) enter();
  }, [entered]);
  return () => setEntered((times) => times + 1);
}
