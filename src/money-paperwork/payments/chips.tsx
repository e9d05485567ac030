import { StyleSheet, View } from "react-native";
import { Chip } from "@/screen-kit/chip";
import { type OptionsProps, optionSaid } from "@/screen-kit/choosing/options";
import { space } from "@/screen-kit/theme";

/** A choice of a form, with all its options in view. */
export const Chips = <Key extends string>({ options, value, onChange }: OptionsProps<Key>) => (
  <View style={styles.chips}>
    {options.map((option) => (
      <Chip
        key={option.key}
        label={option.label}
        accessibilityLabel={optionSaid(option)}
        on={option.key === value}
        onPress={() => onChange(option.key)}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  chips: { flexDirection: "row", flexWrap: "wrap", gap: space.sm },
});
