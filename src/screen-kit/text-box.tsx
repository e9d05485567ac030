import { type ComponentProps, type Ref, useEffect, useEffectEvent, useState } from "react";
import { TextInput } from "react-native";
import { useFieldsRest } from "./fields-rest";
import { useTheme } from "./theme";

export interface TextBoxProps extends Omit<ComponentProps<typeof TextInput>, "onSubmitEditing" | "onBlur"> {
  /** What is typed while the button is at work counts, too: it is for the next time. */
  goesOn?: boolean;
  /** For a form that moves on from field to field. */
  ref?: Ref<TextInput>;
  /** Enter, with all that was typed before it. */
  onSubmitEditing?: () => void;
  /** The same for leaving the field, which Enter does, too. */
  onBlur?: () => void;
}

/** Something to type in, in the app's colours; its size and frame are up to the caller. */
export function TextBox({
  goesOn = false,
  editable: mayEdit = true,
  onSubmitEditing,
  onBlur,
  style,
  ...input
}: TextBoxProps) {
  const theme = useTheme();
  const rests = useFieldsRest() && !goesOn;
  const editable = mayEdit && !rests;
  return (
    <TextInput
      placeholderTextColor={theme.faint}
      {...input}
      onSubmitEditing={useAfterLastKeys(onSubmitEditing)}
      onBlur={useAfterLastKeys(onBlur)}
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
function useAfterLastKeys(onEnd?: () => void): () => void {
  const [ended, setEnded] = useState(0);
  const end = useEffectEvent(() => onEnd?.());
  useEffect(() => {
    if (ended) end();
  }, [ended]);
  return () => setEnded((times) => times + 1);
}
