import { StyleSheet, Text, View } from "react-native";
import { type OptionsProps, optionSaid } from "@/screen-kit/options";
import { TapBox } from "@/screen-kit/tap-box";
import { font, radius, space, useTheme } from "@/screen-kit/theme";

/** A choice of a form, with all its options in view. */
export function Chips<Key extends string>({ options, value, onChange }: OptionsProps<Key>) {
  const theme = useTheme();
  return (
    <View style={styles.chips}>
      {options.map((option) => {
        const isChosen = option.key === value;
        const chosen = { backgroundColor: theme.primaryFill, borderColor: theme.primary };
        return (
          <TapBox
            key={option.key}
            accessibilityLabel={optionSaid(option)}
            aria-selected={isChosen}
            onPress={() => onChange(option.key)}
            style={[styles.chip, { borderColor: theme.border }, isChosen && chosen]}
          >
            <Text style={[font.subhead, styles.label, { color: isChosen ? theme.primaryText : theme.text }]}>
              {option.label}
            </Text>
          </TapBox>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: "row", flexWrap: "wrap", gap: space.sm },
  chip: {
    minHeight: 44,
    justifyContent: "center",
    paddingHorizontal: 14,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.pill,
  },
  label: { fontWeight: "600" },
});
