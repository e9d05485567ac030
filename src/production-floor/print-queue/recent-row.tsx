import { StyleSheet, Text, View } from "react-native";
import type { RecentPrint } from "@/records/floor";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import { when } from "@/screen-kit/words";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";
import { jobWords, usedWords } from "../floor-words";
import { FloorActions } from "./floor-actions";
import { machineWords } from "./piles";

interface RecentRowProps {
  print: RecentPrint;
  showMachine: boolean;
  /** The sheet of what was used comes up once it has been read what was planned. */
  readsUsed: boolean;
  onNotDone: () => void;
  onReprint: () => void;
  onUsed: () => void;
  onNote: () => void;
}

/** Something that was finished in the last days, and can still be put right. */
export function RecentRow({ print, showMachine, readsUsed, ...on }: RecentRowProps) {
  const theme = useTheme();
  const { item, target, doneAt, doneBy, job, notes, materials } = print;
  const [note] = notes;
  const facts = joined([when(doneAt, useNow()), doneBy, showMachine && machineWords(print)]);
  const muted = [font.subhead, { color: theme.muted }];
  const used = usedWords(print);
  return (
    <View style={[styles.row, { backgroundColor: theme.card }]}>
      <Text style={muted}>{facts}</Text>
      <Text numberOfLines={2} style={[font.body, styles.name, { color: theme.text }]}>
        {target > 1 ? `${item.name} × ${inDigits(target)}` : item.name}
      </Text>
      <Text style={muted}>{joined([item.partOf && `part of ${item.partOf.name}`, jobWords(job)])}</Text>
      {used && <Text style={[font.subhead, { color: theme.text }]}>{used}</Text>}
      {note && (
        <Text numberOfLines={2} style={muted}>
          {joined([note.note, note.who], " — ")}
        </Text>
      )}
      <FloorActions
        actions={[
          { label: "Not done", icon: "arrow-undo", onPress: on.onNotDone },
          { label: "Reprint", icon: "refresh", onPress: on.onReprint },
          materials.length > 0 && {
            label: "What was used",
            icon: "swap-horizontal",
            busy: readsUsed,
            onPress: on.onUsed,
          },
          { label: "Note", icon: "create-outline", onPress: on.onNote },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 2, paddingHorizontal: space.lg, paddingVertical: space.md },
  name: { fontWeight: "700" },
});
