import { ScrollView, StyleSheet, View } from "react-native";
import { type OptionsProps, optionSaid } from "./options";
import { useSelectedInView } from "./selected-in-view";
import { Tab } from "./tab";
import { space, useTheme } from "./theme";

/** Underlined tabs, as under the job page's header. */
export function Tabs<Key extends string>({ options, value, onChange }: OptionsProps<Key>) {
  const theme = useTheme();
  const { strip, place, onScrollBeginDrag } = useSelectedInView(value);
  return (
    <View style={[styles.strip, { borderColor: theme.border }]}>
      <ScrollView
        ref={strip}
        onScrollBeginDrag={onScrollBeginDrag}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={styles.overTheLine}
        contentContainerStyle={styles.tabs}
        accessibilityRole="tablist"
      >
        {options.map((option) => (
          <Tab
            key={option.key}
            accessibilityLabel={optionSaid(option)}
            label={option.label}
            count={option.count}
            selected={option.key === value}
            onLayout={(event) => place(option.key, event)}
            onPress={() => onChange(option.key)}
          />
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { borderBottomWidth: StyleSheet.hairlineWidth },
  // The selected tab's underline covers the hairline.
  overTheLine: { flexGrow: 0, marginBottom: -StyleSheet.hairlineWidth },
  tabs: { gap: space.xl, paddingHorizontal: space.lg + space.xs },
});
