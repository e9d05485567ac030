import { StyleSheet, Text, View } from "react-native";
import { Announced } from "@/screen-kit/announced";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { font, space, useTheme } from "@/screen-kit/theme";
import { notWhole } from "./recipient-entries";
import type { Recipients } from "./use-recipients";

/** Adds somebody whom nobody offers. */
export function TypedAddress({ recipients }: { recipients: Recipients }) {
  const { danger } = useTheme();
  const { typed, type, addTyped } = recipients;
  const { address, isRefused } = typed;
  return (
    <View style={styles.typed}>
      <Field
        label="Someone else's email address"
        value={address}
        onChangeText={type}
        inputMode="email"
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="done"
        submitBehavior="submit"
        onSubmitEditing={addTyped}
      />
      {isRefused && (
        <Announced>
          <Text style={[font.footnote, { color: danger }]}>{notWhole(address)}</Text>
        </Announced>
      )}
      <Button label="Add" kind="secondary" size="sm" disabled={!address.trim()} onPress={addTyped} />
    </View>
  );
}

const styles = StyleSheet.create({ typed: { gap: space.sm } });
