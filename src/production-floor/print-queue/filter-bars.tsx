import { ScrollView, StyleSheet, View } from "react-native";
import { Chip } from "@/screen-kit/chip";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { Segments } from "@/screen-kit/choosing/segments";
import { space, useTheme } from "@/screen-kit/theme";
import { sum } from "@/words/sum";
import { ALL } from "./piles";
import type { QueueChoice, QueueView } from "./queue-items";

interface FilterBarsProps {
  view: QueueView;
  everyone: boolean;
  onChoose: (changes: Partial<QueueChoice>) => void;
}

/** What of the queue to show, as far as there is a choice. */
export function FilterBars({ view, everyone, onChoose }: FilterBarsProps) {
  const theme = useTheme();
  const choose = useChooser();
  const { piles, pile, materials, material, hasMine } = view;
  const hasPiles = piles.length > 1;
  const hasMaterials = materials.length > 1;
  if (!hasPiles && !hasMaterials && !hasMine) return null;
  const ready = sum(piles.map((one) => one.ready));

  async function pickMaterial(): Promise<void> {
    const picked = await choose({
      title: "Material",
      placeholder: "Find a material…",
      options: [
        { key: ALL, label: "Any material", current: material === ALL },
        ...materials.map((name) => ({ key: name, label: name, current: name === material })),
      ],
    });
    if (picked !== null) onChoose({ material: picked });
  }

  return (
    <View style={[styles.bars, { backgroundColor: theme.bg }]}>
      {hasPiles && (
        <Segments
          options={[
            { key: ALL, label: "All", count: ready },
            ...piles.map((one) => ({ key: one.id, label: one.name, count: one.ready })),
          ]}
          value={pile}
          onChange={(id) => onChoose({ pile: id, material: ALL })}
        />
      )}
      {(hasMaterials || hasMine) && (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={styles.strip}
          contentContainerStyle={styles.chips}
        >
          {hasMaterials && (
            <Chip
              label={`Material: ${material === ALL ? "Any" : material}`}
              on={material !== ALL}
              chevron
              onPress={pickMaterial}
            />
          )}
          {hasMine && <Chip label="Just mine" on={!everyone} onPress={() => onChoose({ everyone: false })} />}
          {hasMine && <Chip label="Everyone" on={everyone} onPress={() => onChoose({ everyone: true })} />}
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bars: { gap: space.sm, paddingVertical: space.sm },
  strip: { flexGrow: 0 },
  chips: { gap: space.sm, paddingHorizontal: space.lg },
});
