import { StyleSheet, View } from "react-native";
import { Button } from "@/screen-kit/button";
import { space } from "@/screen-kit/theme";
import type { OptionsProps } from "./options";

interface ButtonChoiceProps<Key extends string> extends OptionsProps<Key> {
  /** For two short answers: they share the width of the page. */
  isWide?: boolean;
}

/** A few answers side by side, one of which holds. */
export const ButtonChoice = <Key extends string>({ options, value, onChange, isWide }: ButtonChoiceProps<Key>) => (
  <View style={styles.answers}>
    {options.map(({ key, label }) => (
      <Button
        key={key}
        label={label}
        size={isWide ? undefined : "sm"}
        kind={key === value ? "primary" : "secondary"}
        style={isWide && styles.wide}
        aria-selected={key === value}
        onPress={() => onChange(key)}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  answers: { flexDirection: "row", flexWrap: "wrap", gap: space.sm },
  wide: { flex: 1 },
});
