/*
 * Shows the pieces waiting on the machines as one list that can be narrowed by filters. The queue
 * is read first and passed down, then joined with the processes, the recent prints and the user's
 * role into a view that is worked out anew at each drawing. Filter bars and rows both change the
 * same choice, and rows, bottom bar and sheets share one floor object. When late data or a leaving
 * row moves the list, a cover rests it for a moment.
 */
import { useEffect, useState } from "react";
import { RefreshControl, StyleSheet, Text, View } from "react-native";
import { prefetch, useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import { hideKeyboardOnDrag } from "@/platform/keyboard-on-drag";
import type { Queue } from "@/records/floor";
import { Button } from "@/screen-kit/button";
import { List } from "@/screen-kit/lists/list";
import { Loaded } from "@/screen-kit/loaded";
import { usePushesOn, useRowsLeave } from "@/screen-kit/page/page-top";
import { type Refetch, useRefresh } from "@/screen-kit/page/use-refresh";
import { useRest } from "@/screen-kit/page/use-rest";
import { Empty } from "@/screen-kit/screen-states";
import { font, space, useTheme } from "@/screen-kit/theme";
import { FilterBars } from "./filter-bars";
import { FloorSheets } from "./floor-sheets";
import { QueueItem } from "./queue-item";
import { FIRST_CHOICE, itemKey, type QueueChoice, queueView } from "./queue-items";
import { useFloor } from "./use-floor";

/**
 * In milliseconds. The queue and the recent prints are read again this often, which brings in what
 * others have done; the processes are not.
 */
const EVERY_MINUTE = 60_000;

/** What waits on the machines: printers and makers count it, finish it and say what it took. */
export function PrintQueue() {
  // Read beside the queue and not after it, or its chips and colours would be drawn anew.
  useEffect(() => {
    // The list below mounts only once the queue has come, so its own read of the processes would
    // start a whole answer later. Nothing waits for this one, and the queue is shown even if it
    // fails.
    prefetch("processes:list");
  }, []);
  const read = useRpc("routes:queue", {}, { refetchInterval: EVERY_MINUTE });
  return <Loaded read={read}>{(queue) => <QueueList queue={queue} refetch={read.refetch} />}</Loaded>;
}

function QueueList({ queue, refetch }: { queue: Queue; refetch: Refetch }) {
  const theme = useTheme();
  const role = useRole().key;
  const processes = useRpc("processes:list");
  const recent = useRpc("routes:recent", {}, { refetchInterval: EVERY_MINUTE });
  const floor = useFloor();
  const [choice, setChoice] = useState<QueueChoice>(FIRST_CHOICE);
  // Holds one step id, so opening a piece closes the one before. It isn't cleared when a piece
  // leaves the list, and one that comes back through Undo is open again.
  const [openPiece, setOpenPiece] = useState<string>();
  // Pulling down reads all three again, not just the queue.
  const refresh = useRefresh({ refetch }, [processes, recent]);
  // Empty until the processes have been read, so the view has to manage without them.
  const known = new Map(processes.data?.map((process) => [process._id, process]));
  const view = queueView({ ...queue, recent: recent.data ?? [], processes: known, role }, choice);

  // Who it is for and how its piles lie comes in later, and a "Done" must not hit another piece.
  const { cover, rest } = useRest();
  // Goes from 0 to 2 as the role and the processes arrive, for example from 1 to 2 when the
  // processes come last. Later reads leave it unchanged, so the minute's refresh alone doesn't
  // rest the list.
  usePushesOn(Number(!!role) + Number(!!processes.data), rest);
  // Counts the whole queue and not the filtered rows, so choosing a filter isn't taken for a piece
  // that has left.
  useRowsLeave(queue.entries.length, rest);

  const changeChoice = (changes: Partial<QueueChoice>) => {
    setChoice((now) => ({ ...now, ...changes }));
    // Asks whether the key is there, not its value, so clearing a pile or material closes the open
    // piece, too. Switching between everyone and just mine leaves it open.
    if ("pile" in changes || "material" in changes) setOpenPiece(undefined);
  };
  return (
    <View style={styles.screen}>
      <FilterBars view={view} everyone={choice.everyone} onChoose={changeChoice} />
      <List
        data={view.items}
        keyExtractor={itemKey}
        extraData={[openPiece, choice, theme, floor.sheet]}
        renderItem={({ item }) => (
          <QueueItem
            item={item}
            view={view}
            processes={known}
            choice={choice}
            onChoose={changeChoice}
            isOpen={item.kind === "piece" && item.entry.stepId === openPiece}
            onOpen={(stepId) => setOpenPiece(stepId === openPiece ? undefined : stepId)}
            floor={floor}
          />
        )}
        ListHeaderComponent={
          view.items.length ? (
            <Text style={[font.footnote, styles.hint, { color: theme.muted }]}>
              Soonest due first. Tap a piece for its files, notes and more.
            </Text>
          ) : null
        }
        empty={
          view.areAllOthers ? (
            <Empty
              icon="print-outline"
              title="Nothing waiting for you"
              body="None of what's waiting is yours. Switch to Everyone to see what's on the other machines."
              action={
                <Button label="Show everyone" kind="secondary" onPress={() => changeChoice({ everyone: true })} />
              }
            />
          ) : (
            <Empty
              icon="print-outline"
              title="Nothing waiting to print"
              body="When a job is on and its lines have steps, each piece waiting on a machine shows here."
            />
          )
        }
        refreshControl={<RefreshControl {...refresh} />}
        {...hideKeyboardOnDrag}
        // The last row can be scrolled clear of the toast.
        contentContainerStyle={styles.content}
      />
      {cover}
      {floor.bar}
      <FloorSheets floor={floor} recent={recent.data} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  hint: { paddingHorizontal: space.lg, paddingVertical: space.md },
  content: { paddingBottom: 96 },
});
