import { StyleSheet, Text, View } from "react-native";
import type { QueueEntry } from "@/records/floor";
import { shortMachine } from "@/records/steps";
import { Announced } from "@/screen-kit/announced";
import { GlyphButton } from "@/screen-kit/glyph-button";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { DoneButton } from "./done-button";
import type { PieceCount } from "./use-piece-count";

interface PrimaryProps {
  entry: QueueEntry;
  inRun: boolean;
  /** Opens the piece, where all of them can be counted at once. */
  onOpen: () => void;
  counting: PieceCount;
}

/** What there is to tap on a piece without opening it: "Done", or one more. */
export function Primary({ entry, inRun, onOpen, counting }: PrimaryProps) {
  const theme = useTheme();
  const { ready, qtyDone = 0, target, item } = entry;
  if (!ready) return <Waits entry={entry} />;
  if (inRun)
    return target > 1 ? (
      <Text style={[font.callout, equalDigits, { color: theme.muted }]}>{`${qtyDone} / ${target}`}</Text>
    ) : null;
  if (target <= 1)
    return (
      <DoneButton label="Done" accessibilityLabel={`Mark ${item.name} done`} onPress={() => counting.count(target)} />
    );
  return (
    <View style={styles.count}>
      <Announced from={String(qtyDone)}>
        <TapArea
          accessibilityLabel={`${qtyDone} of ${target} done. Count, or mark them all done`}
          onPress={onOpen}
          style={styles.figures}
        >
          <Text style={[font.body, equalDigits, { color: theme.muted }]}>
            <Text style={[styles.done, { color: theme.text }]}>{qtyDone}</Text> / {target}
          </Text>
        </TapArea>
      </Announced>
      <GlyphButton look="primary" icon="add" label="One more done" onPress={() => counting.countOn(1)} />
    </View>
  );
}

/** What a piece waits for that can't be done yet. */
function Waits({ entry: { hold, waitingOn } }: Pick<PrimaryProps, "entry">) {
  const theme = useTheme();
  const words = hold ? waitingOn || "Held up" : `After ${waitingOn ? shortMachine(waitingOn) : "an earlier step"}`;
  return (
    <Text numberOfLines={2} style={[font.subhead, styles.waits, { color: hold ? theme.danger : theme.muted }]}>
      {words}
    </Text>
  );
}

const styles = StyleSheet.create({
  count: { flexDirection: "row", alignItems: "center", gap: space.sm },
  figures: { minHeight: 44, justifyContent: "center" },
  done: { fontWeight: "700" },
  waits: { maxWidth: 100, textAlign: "right" },
});
