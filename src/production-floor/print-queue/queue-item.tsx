import { StyleSheet, Text, View } from "react-native";
import type { Process } from "@/records/processes";
import { Icon } from "@/screen-kit/icon";
import { TapBox } from "@/screen-kit/tap-box";
import { font, space, useTheme } from "@/screen-kit/theme";
import { machineColor } from "../floor-words";
import { DoneButton } from "./done-button";
import { PieceRow } from "./piece-row";
import { ALL } from "./piles";
import type { QueueChoice, QueueListItem, QueueView } from "./queue-items";
import { RecentRow } from "./recent-row";
import { RunRow } from "./run-row";
import type { Floor } from "./use-floor";

interface QueueItemProps {
  item: QueueListItem;
  view: QueueView;
  processes: ReadonlyMap<string, Process>;
  choice: QueueChoice;
  onChoose: (changes: Partial<QueueChoice>) => void;
  isOpen: boolean;
  onOpen: (stepId: string) => void;
  floor: Floor;
}

/** Whatever the list of the queue shows in one place. */
export function QueueItem({ item, view, processes, choice, onChoose, isOpen, onOpen, floor }: QueueItemProps) {
  const showMachine = view.pile === ALL;
  switch (item.kind) {
    case "piece":
      return (
        <PieceRow
          entry={item.entry}
          color={machineColor(processes.get(item.entry.processId)?.color)}
          showMachine={showMachine}
          inRun={item.inRun}
          open={isOpen}
          onToggle={() => onOpen(item.entry.stepId)}
          floor={floor}
        />
      );
    case "run": {
      const { run, entries } = item;
      const open = choice.openRun === run._id;
      return (
        <RunRow
          run={run}
          entries={entries}
          machine={processes.get(run.processId)}
          open={open}
          onToggle={() => onChoose({ openRun: open ? undefined : run._id })}
          onDone={() => floor.finishRun(run, entries)}
          onBreakUp={() => floor.breakUp(run, () => onChoose({ openRun: undefined }))}
        />
      );
    }
    case "recent": {
      const { print } = item;
      const { sheet, openSheet } = floor;
      return (
        <RecentRow
          print={print}
          showMachine={showMachine}
          readsUsed={sheet?.kind === "used" && sheet.about.stepId === print.stepId}
          onNotDone={() => floor.notDone(print)}
          onReprint={() => openSheet({ kind: "reprint", about: print })}
          onUsed={() => openSheet({ kind: "used", about: print })}
          onNote={() => openSheet({ kind: "note", about: print })}
        />
      );
    }
    case "all-on-material":
      return <AllOnMaterial {...item} floor={floor} />;
    case "waiting":
      return (
        <FoldHead
          open={choice.showsWaiting}
          title={`Waiting (${item.count})`}
          note="on an earlier step or held up"
          onPress={() => onChoose({ showsWaiting: !choice.showsWaiting })}
        />
      );
    case "recent-head":
      return (
        <FoldHead
          open={choice.showsRecent}
          title={`Recently printed (${item.count})`}
          note="the last 7 days"
          onPress={() => onChoose({ showsRecent: !choice.showsRecent })}
        />
      );
    case "nothing-ready":
      return (
        <Said
          title={`Nothing ready${view.pileName ? ` on the ${view.pileName}` : ""} right now`}
          body="What's left is waiting on an earlier step or held up. It's below."
        />
      );
    default:
      return view.areAllOthers ? (
        <Said title="Nothing waiting for you" body="Switch to Everyone to see what's on the other machines." />
      ) : (
        <Said title="Nothing waiting to print" />
      );
  }
}

type AllOnMaterialProps = Extract<QueueListItem, { kind: "all-on-material" }> & { floor: Floor };

/** Finishes every loose piece of the chosen material. */
function AllOnMaterial({ entries, material, floor }: AllOnMaterialProps) {
  const theme = useTheme();
  return (
    <View style={[styles.line, { backgroundColor: theme.card }]}>
      <Text numberOfLines={2} style={[font.callout, styles.words, { color: theme.muted }]}>
        <Text style={[styles.bold, { color: theme.text }]}>{material}</Text> · {entries.length} ready
      </Text>
      <DoneButton label={`Done for all ${entries.length}`} onPress={() => floor.finishAll(entries, material)} />
    </View>
  );
}

interface FoldHeadProps {
  open: boolean;
  title: string;
  note: string;
  onPress: () => void;
}

function FoldHead({ open, title, note, onPress }: FoldHeadProps) {
  const theme = useTheme();
  return (
    <TapBox accessibilityLabel={`${title}, ${note}`} aria-expanded={open} onPress={onPress} style={styles.line}>
      <Icon name={open ? "chevron-down" : "chevron-forward"} size={18} color={theme.muted} />
      <Text style={[font.callout, styles.words, { color: theme.muted }]}>
        <Text style={[styles.bold, { color: theme.text }]}>{title}</Text> {note}
      </Text>
    </TapBox>
  );
}

function Said({ title, body }: { title: string; body?: string }) {
  const theme = useTheme();
  return (
    <View style={styles.said}>
      <Text style={[font.body, styles.bold, styles.centred, { color: theme.text }]}>{title}</Text>
      {body && <Text style={[font.subhead, styles.centred, { color: theme.muted }]}>{body}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    minHeight: 56,
    flexDirection: "row",
    alignItems: "center",
    gap: space.sm,
    paddingHorizontal: space.lg,
    paddingVertical: space.sm,
  },
  words: { flex: 1 },
  bold: { fontWeight: "700" },
  said: { gap: space.xs, padding: space.xl },
  centred: { textAlign: "center" },
});
