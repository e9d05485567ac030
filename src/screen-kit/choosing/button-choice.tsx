import { StyleSheet, View } from "react-native";
import { Button } from "@/screen-kit/button";
import { space } from "@/screen-kit/theme";
import type { OptionsProps } from "./options";

/** A few answers side by side, one of which holds. */
export const ButtonChoice = <Key extends string>({ options, value, onChange }: OptionsProps<Key>) => (
  <View style={styles.answers}>
    {options.map(({ key, label }) => (
      <Button
        key={key}
        label={label}
        size="sm"
        kind={key === value ? "primary" : "secondary"}
        aria-selected={key === value}
        onPress={() => onChange(key)}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  answers: { flexDirection: "row", flexWrap: "wrap", gap: space.sm },
});
