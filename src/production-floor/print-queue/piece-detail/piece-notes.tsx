import { StyleSheet, Text, View } from "react-native";
import type { FloorNote, QueueEntry } from "@/records/floor";
import { AndMore, useCapped } from "@/screen-kit/lists/capped-rows";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import { when } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { SmallHeading } from "./small-heading";

const FEW = 3;

/** What the office and the floor have written on a step. */
export function PieceNotes({ entry: { note, notes } }: { entry: Pick<QueueEntry, "note" | "notes"> }) {
  const theme = useTheme();
  const now = useNow();
  const { shown, extra, showAll } = useCapped(notes, FEW);
  if (!note && !notes.length) return null;
  const text = [font.callout, { color: theme.text }];
  const byWhom = ({ who, at }: FloorNote) => joined([who, when(at, now)], ", ");
  return (
    <View style={styles.notes}>
      <SmallHeading title="Notes" />
      {!!note && <Text style={text}>{note}</Text>}
      {shown.map((one) => (
        <Text key={`${one.at} ${one.note}`} style={text}>
          {one.note} <Text style={[font.footnote, { color: theme.muted }]}> {byWhom(one)}</Text>
        </Text>
      ))}
      <AndMore count={extra} noun={{ one: "note", many: "notes" }} onPress={showAll} />
    </View>
  );
}

const styles = StyleSheet.create({ notes: { gap: space.xs } });
