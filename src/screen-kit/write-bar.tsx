import type { ComponentProps } from "react";
import { StyleSheet, TextInput, View } from "react-native";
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
}

/** Where an answer is written, under a conversation. */
export function WriteBar({ label, onSend, busy, disabled, ...input }: WriteBarProps) {
  const theme = useTheme();
  return (
    <View style={[styles.bar, { backgroundColor: theme.card, borderColor: theme.border }]}>
      <TextInput
        accessibilityLabel={label}
        placeholderTextColor={theme.faint}
        multiline
        {...input}
        style={[
          styles.field,
          { backgroundColor: theme.input, borderColor: theme.border, outlineColor: theme.primary, color: theme.text },
        ]}
      />
      <Button label="Send" busy={busy} disabled={disabled} onPress={onSend} style={styles.send} />
    </View>
  );
}

/** What stays in the box once `sent` has gone out: the words that were typed meanwhile. */
export const afterSending = (sent: string) => (now: string) =>
  now.startsWith(sent) ? now.slice(sent.length).trimStart() : now;

const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    gap: space.sm,
    padding: space.sm,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  // Never lower than the button, however large the text.
  field: { ...fieldBox, flex: 1, maxHeight: 140, fontSize: 16, verticalAlign: "middle" },
  send: { alignSelf: "flex-end" },
});
