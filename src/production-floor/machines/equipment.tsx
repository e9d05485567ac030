/*
 * Lists the machines as cards, asking again every 30 seconds, with the usage that still waits
 * shown below them. One read feeds the whole list, and the time of its answer goes down to each
 * card as `now`, so the times told there fit the data they stand beside. Pressing a card opens
 * that machine's own page by its id.
 */
import { StyleSheet, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { Machine } from "@/records/machines";
import type { Instant } from "@/records/time";
import { Card } from "@/screen-kit/card";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { Empty } from "@/screen-kit/screen-states";
import { space } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { GREEN, isDim, isWorking } from "./machine-states";
import { MachineStatus } from "./machine-status";
import { MachineView } from "./machine-view";
import { PendingUsage } from "./pending-usage";

/** The workshop's machines, and what they have used. */
export function Equipment() {
  const read = useRpc("equipment:list", {}, { refetchInterval: 30_000 });
  // Pulling down runs the same read as the timer does; `busy` covers only the pull, so the timed
  // reads don't show as refreshing.
  const { run: refresh, busy: refreshing } = useAction(read.refetch);
  return (
    <Loaded read={read} live>
      {({ equipment }) => (
        <Page onRefresh={refresh} refreshing={refreshing}>
          {equipment.map((machine) => (
            <MachineCard key={machine._id} machine={machine} now={read.dataUpdatedAt} />
          ))}
          {!equipment.length && (
            <Empty
              icon="print-outline"
              title="No equipment connected yet"
              body="An owner or admin connects your print software in Settings → Equipment on the website. Each machine then shows here."
            />
          )}
          <PendingUsage />
        </Page>
      )}
    </Loaded>
  );
}

/**
 * The picture runs to the card's edge because the card's own padding is set to 0; only the status
 * below it is padded.
 */
function MachineCard({ machine, now }: { machine: Machine; now: Instant }) {
  const { _id: id, name, picture, status } = machine;
  // Drives both the green border and the picture, so the two can't disagree.
  const working = isWorking(machine);
  return (
    <Card
      accessibilityLabel={`${name}, open it`}
      onPress={() => openScreen("/equipment/[id]", { id })}
      style={[styles.card, working && { borderColor: GREEN, borderWidth: 1 }]}
    >
      <MachineView picture={picture} working={working} dim={isDim(status?.state)} />
      <View style={styles.status}>
        <MachineStatus machine={machine} now={now} />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({ card: { padding: 0, gap: 0 }, status: { padding: space.lg } });
