import type { ComponentProps, ReactNode } from "react";
import { StyleSheet, TextInput, View } from "react-native";
import { MarkedInput } from "@/platform/marked-input";
import { pillInput } from "@/screen-kit/people/name-pills";
import { Button } from "./button";
import { fieldBox } from "./labelled";
import { space, useTheme } from "./theme";

interface WriteBarProps extends ComponentProps<typeof TextInput> {
  /** Names the box for those who can't see it. */
  label: string;
  onSend: () => void;
  /** What was written is on its way. More can be typed meanwhile. */
  busy: boolean;
  disabled: boolean;
  /** The names that were picked to stand in the text, drawn as pills. Left out where none can be. */
  names?: readonly string[];
  /** A button before the box. */
  left?: ReactNode;
  /** Another between the box and "Send". */
  middle?: ReactNode;
  /** How far the box grows with its text. */
  tallest?: number;
}

/** Where an answer is written, under a conversation. */
export function WriteBar({
  label,
  onSend,
  busy,
  disabled,
  names,
  left,
  middle,
  tallest = 140,
  value = "",
  ...input
}: WriteBarProps) {
  const theme = useTheme();
  const box: ComponentProps<typeof TextInput> = {
    accessibilityLabel: label,
    placeholderTextColor: theme.faint,
    multiline: true,
    ...input,
    style: [
      styles.field,
      { maxHeight: tallest, backgroundColor: theme.input, color: theme.text },
      { borderColor: theme.border, outlineColor: theme.primary },
    ],
  };
  return (
    <View style={[styles.bar, { backgroundColor: theme.card, borderColor: theme.border }]}>
      {left && <View style={styles.left}>{left}</View>}
      {names ? (
        <MarkedInput
          {...box}
          pieces={pillInput(value, names)}
          marked={{ color: theme.primary, backgroundColor: theme.primarySoft }}
        />
      ) : (
        <TextInput {...box} value={value} />
      )}
      {middle && <View style={styles.middle}>{middle}</View>}
      <Button label="Send" busy={busy} disabled={disabled} onPress={onSend} style={styles.send} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    gap: space.sm,
    padding: space.sm,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  // Never lower than the button, however large the text.
  field: { ...fieldBox, flex: 1, fontSize: 16, verticalAlign: "middle" },
  send: { alignSelf: "flex-end" },
  middle: { alignSelf: "flex-end" },
  left: { alignSelf: "flex-end", minHeight: fieldBox.minHeight, justifyContent: "center" },
});
