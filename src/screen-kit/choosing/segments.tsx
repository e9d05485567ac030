import { ScrollView, StyleSheet, Text, View } from "react-native";
import { TapBox } from "@/screen-kit/tap-box";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { useSelectedInView } from "@/screen-kit/use-selected-in-view";
import { OptionCount, type OptionsProps, optionSaid } from "./options";

interface SegmentsProps<Key extends string> extends OptionsProps<Key> {
  onLongPress?: (key: Key) => void;
  /** What a long press does to this chip, in words; without words it does nothing. */
  holdLabel?: (key: Key) => string | undefined;
}

/** Filter chips that scroll sideways. */
export function Segments<Key extends string>({ options, value, onChange, onLongPress, holdLabel }: SegmentsProps<Key>) {
  const theme = useTheme();
  const inView = useSelectedInView(value);
  return (
    <ScrollView
      {...inView.strip}
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.strip}
    >
      <View {...inView.row} style={styles.chips}>
        {options.map((option) => {
          const { key } = option;
          const selected = key === value;
          const hold = holdLabel?.(key);
          return (
            <View key={key} {...inView.option(key)}>
              <TapBox
                accessibilityLabel={optionSaid(option)}
                aria-selected={selected}
                onPress={() => onChange(key)}
                onLongPress={onLongPress && (() => hold && onLongPress(key))}
                holdLabel={hold}
                style={[
                  styles.chip,
                  { borderColor: theme.border },
                  selected && { backgroundColor: theme.text, borderColor: theme.text },
                ]}
              >
                <Text style={[font.subhead, styles.words, { color: selected ? theme.card : theme.text }]}>
                  {option.label}
                </Text>
                <OptionCount
                  count={option.count}
                  style={[styles.words, selected && { color: theme.card, opacity: 0.8 }]}
                />
              </TapBox>
            </View>
          );
        })}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  chips: { flexDirection: "row", gap: space.sm, paddingHorizontal: space.lg },
  chip: {
    minHeight: 44,
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    paddingHorizontal: 14,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.pill,
  },
  words: { fontWeight: "600" },
});
