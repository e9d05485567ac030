import { useState } from "react";
import { type LayoutChangeEvent, StyleSheet, View } from "react-native";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { type Option, type OptionsProps, optionSaid } from "@/screen-kit/choosing/options";
import { Tab, TabFace } from "@/screen-kit/tab";
import { useTheme } from "@/screen-kit/theme";
import { GAP, SIDE, tabsThatFit } from "./tabs-that-fit";

interface TabOption<Key extends string> extends Option<Key> {
  /** What stands there, for the list behind More. */
  about?: string;
}

interface TabsWithMoreProps<Key extends string> extends OptionsProps<Key> {
  options: readonly TabOption<Key>[];
}

/** As many tabs as fit in one line, and the others behind a last one, "More". The selected tab always shows. */
export function TabsWithMore<Key extends string>({ options, value, onChange }: TabsWithMoreProps<Key>) {
  const { border } = useTheme();
  const { widths, measure } = useWidths();
  const selected = options.findIndex(({ key }) => key === value);
  const [row, more] = [widths.get(ROW), widths.get(MORE)];
  const tabs = options.flatMap(({ key }) => widths.get(key) ?? []);
  const isMeasured = !!row && !!more && tabs.length === options.length;
  const shown = isMeasured ? tabsThatFit({ row, more, tabs }, selected) : Math.min(3, options.length);

  return (
    <View style={[styles.strip, { borderColor: border }]} onLayout={measure(ROW, Math.floor)}>
      <View accessibilityRole="tablist" style={[styles.row, !isMeasured && styles.unseen]}>
        {options.slice(0, shown).map((option) => (
          <Tab
            key={option.key}
            accessibilityLabel={optionSaid(option)}
            label={option.label}
            count={option.count}
            selected={option.key === value}
            onPress={() => onChange(option.key)}
          />
        ))}
        {shown < options.length && <MoreTab options={options.slice(shown)} value={value} onChange={onChange} />}
      </View>
      <View aria-hidden importantForAccessibility="no-hide-descendants" pointerEvents="none" style={styles.measured}>
        {options.map(({ key, label, count }) => (
          <TabFace key={key} selected label={label} count={count} onLayout={measure(key)} />
        ))}
        <TabFace label="More" onLayout={measure(MORE)} />
      </View>
    </View>
  );
}

function MoreTab<Key extends string>({ options, value, onChange }: TabsWithMoreProps<Key>) {
  const choose = useChooser();
  const selected = options.find(({ key }) => key === value);
  const open = async () => {
    const picked = await choose({
      title: "More of this job",
      options: options.map(({ key, label, count, about }) => ({
        key,
        label: count ? `${label} (${count})` : label,
        subtitle: about,
        current: key === value,
      })),
    });
    const tab = options.find(({ key }) => key === picked);
    if (tab) onChange(tab.key);
  };
  return (
    <Tab
      accessibilityLabel={
        selected
          ? `${selected.label}, open. More of this job`
          : `More of this job: ${options.map(({ label }) => label).join(", ")}`
      }
      label={selected?.label ?? "More"}
      selected={!!selected}
      chevron
      onPress={open}
    />
  );
}

/** Keys that no tab has. */
const ROW = " row";
const MORE = " more";

function useWidths() {
  const [widths, setWidths] = useState<ReadonlyMap<string, number>>(new Map());
  const measure =
    (key: string, toPoints = Math.ceil) =>
    ({ nativeEvent }: LayoutChangeEvent) => {
      const width = toPoints(nativeEvent.layout.width);
      setWidths((old) => (old.get(key) === width ? old : new Map(old).set(key, width)));
    };
  return { widths, measure };
}

const styles = StyleSheet.create({
  strip: { borderBottomWidth: StyleSheet.hairlineWidth },
  // The selected tab's underline covers the hairline.
  row: { flexDirection: "row", gap: GAP, paddingHorizontal: SIDE, marginBottom: -StyleSheet.hairlineWidth },
  unseen: { opacity: 0 },
  measured: {
    ...StyleSheet.absoluteFill,
    flexDirection: "row",
    alignItems: "flex-start",
    overflow: "hidden",
    opacity: 0,
  },
});
