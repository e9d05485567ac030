import { StyleSheet, Text, View } from "react-native";
import type { JobDateType } from "@/records/job-dates";
import { TapBox } from "../tap-box";
import { TextAction } from "../text-action";
import { font, radius, space, useTheme } from "../theme";
import { useLines } from "../use-lines";
import { DateTypeIcon } from "./date-type-icon";

interface TypeGridProps {
  types: JobDateType[];
  onPick: (key: string) => void;
  /** Shows what each type means, too. */
  hints?: boolean;
}

/** What a new date can be for, two to a row. */
export function TypeGrid({ types, onPick, hints = false }: TypeGridProps) {
  const { text, muted, border } = useTheme();
  const lines = useLines();
  return (
    <View style={styles.grid}>
      {types.map((type) => (
        <TapBox
          key={type.key}
          accessibilityLabel={`${type.label}. ${type.hint}`}
          onPress={() => onPick(type.key)}
          style={[styles.type, { borderColor: border }]}
        >
          <View style={styles.heading}>
            <DateTypeIcon type={type} />
            <Text numberOfLines={lines(1)} style={[font.callout, styles.label, { color: text }]}>
              {type.label}
            </Text>
          </View>
          {hints && (
            <Text numberOfLines={lines(2)} style={[font.caption, { color: muted }]}>
              {type.hint}
            </Text>
          )}
        </TapBox>
      ))}
    </View>
  );
}

/** The type that was picked, and the way back to the others. */
export function PickedType({ type, onClear }: { type: JobDateType; onClear: () => void }) {
  const { text, muted } = useTheme();
  return (
    <>
      <View style={styles.back}>
        <TextAction label="Other kinds of date" icon="chevron-back" onPress={onClear} />
      </View>
      <View style={styles.picked}>
        <DateTypeIcon type={type} />
        <View style={styles.words}>
          <Text style={[font.headline, { color: text }]}>{type.label}</Text>
          <Text style={[font.subhead, { color: muted }]}>{type.hint}</Text>
        </View>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: "row", flexWrap: "wrap", gap: space.sm },
  type: {
    flexGrow: 1,
    flexBasis: "45%",
    // A last one on its own stays as wide as the others.
    maxWidth: "49%",
    gap: space.sm,
    padding: space.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.md,
  },
  words: { flex: 1, gap: 1 },
  heading: { flexDirection: "row", alignItems: "center", gap: space.sm },
  label: { flex: 1, fontWeight: "600" },
  back: { flexDirection: "row" },
  picked: { flexDirection: "row", alignItems: "center", gap: space.md },
});
