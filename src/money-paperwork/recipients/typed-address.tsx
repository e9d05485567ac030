import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { MailRecipient, PreparedRecipients } from "@/records/paper-mail";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { font, space, useTheme } from "@/screen-kit/theme";
import { typedPerson } from "./recipient-entries";

interface TypedAddressProps {
  preview: PreparedRecipients;
  onAdd: (person: MailRecipient) => void;
}

/** Adds somebody whom nobody offers. */
export function TypedAddress({ preview, onAdd }: TypedAddressProps) {
  const { danger } = useTheme();
  const [typed, type] = useState("");
  const [refused, refuse] = useState<string>();

  function addTyped(): void {
    if (!typed.trim()) return;
    const person = typedPerson(typed, preview);
    refuse(person ? undefined : typed.trim());
    if (!person) return;
    onAdd(person);
    type("");
  }

  return (
    <View style={styles.typed}>
      <Field
        label="Someone else's email address"
        value={typed}
        onChangeText={(text) => {
          type(text);
          refuse(undefined);
        }}
        inputMode="email"
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="done"
        submitBehavior="submit"
        onSubmitEditing={addTyped}
      />
      {refused && (
        <Text aria-live="polite" style={[font.footnote, { color: danger }]}>
          “{refused}” isn't a whole email address. Check it and try again.
        </Text>
      )}
      <Button label="Add" kind="secondary" size="sm" disabled={!typed.trim()} onPress={addTyped} />
    </View>
  );
}

const styles = StyleSheet.create({ typed: { gap: space.sm } });
