import { StyleSheet, Text, View } from "react-native";
import type { QueueEntry } from "@/records/floor";
import { Dot } from "@/screen-kit/dot";
import { FlowingText } from "@/screen-kit/flowing-text";
import { Pill } from "@/screen-kit/pill";
import { TapBox } from "@/screen-kit/tap-box";
import { font, useTheme } from "@/screen-kit/theme";
import { useToday } from "@/screen-kit/use-now";
import { joined } from "@/words/joined";
import { type DueWords, dueSaid, dueWords, jobWords, onWords, sizeWords } from "../floor-words";
import { PieceDetail } from "./piece-detail/piece-detail";
import { machineWords } from "./piles";
import { Primary } from "./primary";
import { rowStyles } from "./row-styles";
import type { Floor } from "./use-floor";
import { usePieceCount } from "./use-piece-count";

interface PieceRowProps {
  entry: QueueEntry;
  /** Of its process. */
  color: string;
  /** Where the list mixes machines. */
  showMachine: boolean;
  /** Under its run, which is finished as a whole. */
  inRun?: boolean;
  open: boolean;
  onToggle: () => void;
  floor: Floor;
}

/** A piece that waits for its step, and what there is to know of it once it is tapped. */
export function PieceRow({ entry, color, showMachine, inRun = false, open, onToggle, floor }: PieceRowProps) {
  const theme = useTheme();
  const { item, job, hold, ready } = entry;
  const counting = usePieceCount(entry, floor);
  const due = dueWords(job.due, useToday());
  const facts = [
    item.partOf && `part of ${item.partOf.name}`,
    showMachine && machineWords(entry),
    onWords(entry),
  ].filter(Boolean);
  const size = sizeWords(entry);
  // Once it is open they show to their end.
  const mostLines = open ? 0 : 2;
  return (
    <View style={[{ backgroundColor: theme.card }, inRun && rowStyles.run]}>
      <TapBox
        accessibilityLabel={joined([item.name, jobWords(job), dueSaid(due), ...facts, size, hold && "Held up"], ", ")}
        accessibilityHint="Shows its files, notes and more"
        aria-expanded={open}
        onPress={onToggle}
        style={[rowStyles.row, !ready && styles.waits]}
      >
        <Due {...due} />
        <View style={rowStyles.words}>
          <View style={styles.title}>
            {showMachine && <Dot color={color} />}
            <Text numberOfLines={mostLines} style={[font.body, rowStyles.name, { color: theme.text }]}>
              {item.name}
            </Text>
          </View>
          <FlowingText numberOfLines={1} style={[font.subhead, { color: theme.muted }]}>
            {jobWords(job)}
          </FlowingText>
          <View style={styles.facts}>
            {facts.length > 0 && (
              <FlowingText
                numberOfLines={size ? mostLines / 2 : mostLines}
                style={[font.subhead, styles.cut, { color: theme.muted }]}
              >
                {size ? `${joined(facts)} ·` : joined(facts)}
              </FlowingText>
            )}
            {!!size && <FlowingText style={[font.subhead, { color: theme.muted }]}>{size}</FlowingText>}
          </View>
          {hold && <Pill label="Held up" tone="danger" />}
        </View>
        <View style={rowStyles.button}>
          <Primary entry={entry} inRun={inRun} onOpen={onToggle} counting={counting} />
        </View>
      </TapBox>
      {open && <PieceDetail entry={entry} color={color} floor={floor} counting={counting} />}
    </View>
  );
}

function Due({ label, date, tone }: DueWords) {
  const theme = useTheme();
  const colour = { late: theme.danger, soon: theme.warning, later: theme.muted }[tone];
  return (
    <View style={styles.due}>
      <Text style={[font.subhead, { color: colour, fontWeight: tone === "later" ? "400" : "700" }]}>{label}</Text>
      {date && <Text style={[font.footnote, { color: colour }]}>{date}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  waits: { opacity: 0.8 },
  title: { flexDirection: "row", alignItems: "center", gap: 6 },
  // Printers read the size first, so it stays whole, on a line of its own where it has to.
  facts: { flexDirection: "row", flexWrap: "wrap", columnGap: 4 },
  cut: { flexShrink: 1 },
  due: { minWidth: 70 },
});
