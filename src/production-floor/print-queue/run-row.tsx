import { StyleSheet, Text, View } from "react-native";
import type { PrintRun, QueueEntry } from "@/records/floor";
import type { Process } from "@/records/processes";
import { shortMachine } from "@/records/steps";
import { FlowingText } from "@/screen-kit/flowing-text";
import { Icon } from "@/screen-kit/icon";
import { TapBox } from "@/screen-kit/tap-box";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme, useTint } from "@/screen-kit/theme";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";
import { distinct, VIOLET } from "../floor-words";
import { DoneButton } from "./done-button";
import { materialNames } from "./piles";
import { rowStyles } from "./row-styles";

interface RunRowProps {
  run: PrintRun;
  /** Those of its pieces that can be done now. */
  entries: readonly QueueEntry[];
  machine?: Process;
  open: boolean;
  onToggle: () => void;
  onDone: () => void;
  onBreakUp: () => void;
}

/** Pieces that go through a machine together, and are finished together. */
export function RunRow({ run, entries, machine, open, onToggle, onDone, onBreakUp }: RunRowProps) {
  const theme = useTheme();
  const violet = useTint()(VIOLET).fg;
  const name = run.name || `${shortMachine(machine?.name ?? entries[0]?.processName ?? "Machine")} run`;
  const jobs = new Set(entries.map(({ job }) => job._id)).size;
  const pieces = `${entries.length} pieces · ${counted(jobs, "job")}`;
  const materials = distinct(entries.flatMap(materialNames)).join(", ");
  const facts = joined([pieces, materials]);
  return (
    <View style={[rowStyles.run, { backgroundColor: theme.card }]}>
      <TapBox
        accessibilityLabel={joined([name, facts, run.note], ", ")}
        aria-expanded={open}
        onPress={onToggle}
        style={rowStyles.row}
      >
        <Icon name="layers" size={22} color={violet} />
        <View style={rowStyles.words}>
          <Text numberOfLines={2} style={[font.body, rowStyles.name, { color: theme.text }]}>
            {name}
          </Text>
          <FlowingText style={[font.subhead, { color: theme.muted }]}>{facts}</FlowingText>
          {!!run.note && <Text style={[font.subhead, { color: theme.text }]}>{run.note}</Text>}
          <Text style={[font.subhead, styles.link, { color: theme.primary }]}>
            {open ? "Hide the pieces" : "Show the pieces"}
          </Text>
        </View>
        <View style={rowStyles.button}>
          <DoneButton
            label="Done"
            accessibilityLabel={`Mark all ${entries.length} pieces on this run done`}
            onPress={onDone}
          />
        </View>
      </TapBox>
      {open && (
        <View style={styles.under}>
          <TextAction label="Break up the run" onPress={onBreakUp} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  link: { fontWeight: "600" },
  under: { alignItems: "flex-start", paddingHorizontal: space.lg, paddingVertical: space.md },
});
