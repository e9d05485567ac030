import { Pressable, ScrollView, StyleSheet, Text, View } from "react-native";
import { OptionCount, type OptionsProps, optionSaid } from "./options";
import { useSelectedInView } from "./selected-in-view";
import { font, space, useTheme } from "./theme";

/** Underlined tabs, as under the job page's header. */
export function Tabs<Key extends string>({ options, value, onChange }: OptionsProps<Key>) {
  const theme = useTheme();
  const { strip, place } = useSelectedInView(value);
  return (
    <View style={[styles.strip, { borderColor: theme.border }]}>
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={styles.overTheLine}
        contentContainerStyle={styles.tabs}
        accessibilityRole="tablist"
      >
        {options.map((option) => {
          const selected = option.key === value;
          return (
            <Pressable
              key={option.key}
              onLayout={(event) => place(option.key, event)}
              accessibilityRole="tab"
              accessibilityLabel={optionSaid(option)}
              aria-selected={selected}
              hitSlop={{ top: 6, bottom: 6, left: 10, right: 10 }}
              onPress={() => onChange(option.key)}
              style={[styles.tab, { borderColor: selected ? theme.primary : "transparent" }]}
            >
              <Text
                style={[
                  font.callout,
                  selected ? { color: theme.text, fontWeight: "700" } : { color: theme.muted, fontWeight: "600" },
                ]}
              >
                {option.label}
              </Text>
              <OptionCount count={option.count} />
            </Pressable>
          );
        })}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { borderBottomWidth: StyleSheet.hairlineWidth },
  // The selected tab's underline covers the hairline.
  overTheLine: { flexGrow: 0, marginBottom: -StyleSheet.hairlineWidth },
  tabs: { gap: space.xl, paddingHorizontal: space.lg + space.xs },
  tab: { flexDirection: "row", alignItems: "center", gap: 5, paddingVertical: 11, borderBottomWidth: 2.5 },
});
