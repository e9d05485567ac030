import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { OptionCount, type OptionsProps, optionSaid } from "./options";

interface SegmentedControlProps<Key extends string> extends OptionsProps<Key> {
  style?: StyleProp<ViewStyle>;
}

/** Two to four views of the same thing, in equal parts. */
export function SegmentedControl<Key extends string>({ options, value, onChange, style }: SegmentedControlProps<Key>) {
  const theme = useTheme();
  return (
    <View accessibilityRole="tablist" style={[styles.strip, { backgroundColor: theme.input }, style]}>
      {options.map((option) => {
        const selected = option.key === value;
        return (
          <Pressable
            key={option.key}
            accessibilityRole="tab"
            accessibilityLabel={optionSaid(option)}
            aria-selected={selected}
            hitSlop={margin}
            onPress={() => onChange(option.key)}
            style={[styles.segment, selected && [styles.raised, { backgroundColor: theme.card }]]}
          >
            <Text
              numberOfLines={1}
              maxFontSizeMultiplier={1.2}
              style={[
                font.subhead,
                styles.label,
                selected ? { color: theme.text, fontWeight: "700" } : { color: theme.muted, fontWeight: "600" },
              ]}
            >
              {option.label}
            </Text>
            <OptionCount count={option.count} />
          </Pressable>
        );
      })}
    </View>
  );
}

const margin = 3;

const styles = StyleSheet.create({
  strip: { flexDirection: "row", padding: margin, borderRadius: radius.md },
  segment: {
    flex: 1,
    minHeight: 38,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 5,
    paddingHorizontal: space.sm,
    borderRadius: radius.md - margin,
  },
  raised: { boxShadow: "0 1px 3px rgba(0, 0, 0, 0.1)" },
  label: { flexShrink: 1 },
});
