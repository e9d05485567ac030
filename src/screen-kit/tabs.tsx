import { ScrollView, StyleSheet, View } from "react-native";
import { type OptionsProps, optionSaid } from "@/screen-kit/choosing/options";
import { Tab } from "./tab";
import { space, useTheme } from "./theme";
import { useSelectedInView } from "./use-selected-in-view";

/** Underlined tabs, as under the job page's header. */
export function Tabs<Key extends string>({ options, value, onChange }: OptionsProps<Key>) {
  const theme = useTheme();
  const inView = useSelectedInView(value);
  return (
    <View style={[styles.strip, { borderColor: theme.border }]}>
      <ScrollView
        {...inView.strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={styles.overTheLine}
        accessibilityRole="tablist"
      >
        <View {...inView.row} style={styles.tabs}>
          {options.map((option) => (
            <Tab
              key={option.key}
              accessibilityLabel={optionSaid(option)}
              label={option.label}
              count={option.count}
              selected={option.key === value}
              {...inView.option(option.key)}
              onPress={() => onChange(option.key)}
            />
          ))}
        </View>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { borderBottomWidth: StyleSheet.hairlineWidth },
  // The selected tab's underline covers the hairline.
  overTheLine: { flexGrow: 0, marginBottom: -StyleSheet.hairlineWidth },
  tabs: { flexDirection: "row", gap: space.xl, paddingHorizontal: space.lg + space.xs },
});
