/*
 * Shows the one machine whose id is in the route: a stage to look at it, its status and processes,
 * and the runs it has reported. A single read, repeated every 30 seconds, feeds all three, so they
 * change together. The stage alone keeps state, the chosen view, and checks it against each new
 * answer, because a machine that starts or stops working changes which views there are.
 */
import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useState } from "react";
import { StyleSheet, Text, useWindowDimensions, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { Machine } from "@/records/machines";
import type { Instant } from "@/records/time";
import { Card } from "@/screen-kit/card";
import { Segments } from "@/screen-kit/choosing/segments";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useOwnDrag } from "@/screen-kit/page/page-top";
import { useScreenFocused } from "@/screen-kit/page/screen-focus";
import { Pill } from "@/screen-kit/pill";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { GREEN, isDim, isWorking } from "./machine-states";
import { MachineStatus } from "./machine-status";
import { MachineView } from "./machine-view";
import { RunRow } from "./run-row";

/** One machine: how it looks, what it does and what it ran. */
export function MachinePage() {
  // The id comes from the route, as the list of machines puts it there when a card is pressed.
  const { id } = useLocalSearchParams<{ id: string }>();
  const read = useRpc("equipment:get", { equipmentId: id }, { refetchInterval: 30_000 });
  const { run: refresh, busy: refreshing } = useAction(read.refetch);
  return (
    <>
      <Stack.Screen options={{ title: read.data?.name ?? "Machine" }} />
      <Loaded read={read} live gone={<Empty icon="print-outline" title="This machine isn't here any more" />}>
        {(machine) => (
          <Page onRefresh={refresh} refreshing={refreshing}>
            <Stage machine={machine} />
            <About machine={machine} now={read.dataUpdatedAt} />
            <Ran machine={machine} />
          </Page>
        )}
      </Loaded>
    </>
  );
}

/**
 * "model" and "preview" both show the 3D model, the second as if it were working; "photo" shows
 * the picture.
 */
type ViewKey = "model" | "preview" | "photo";

/** The ways to look at a machine. */
function viewsOf(machine: Machine): { key: ViewKey; label: string }[] {
  // Without a model there is nothing to choose between, so the stage shows no segments and goes by
  // the picture.
  if (!machine.model3d) return [];
  const working = isWorking(machine);
  // "See it print" is offered only while the machine stands still, as a working one shows that
  // already. An idle machine with a picture has three views, a working one two, and a working one
  // without a picture just the model, for which no segments are drawn.
  return [
    { key: "model", label: working ? "Printing now" : "In 3D" },
    ...(working ? [] : [{ key: "preview", label: "See it print" } as const]),
    ...(machine.picture ? [{ key: "photo", label: "Photo" } as const] : []),
  ];
}

function Stage({ machine }: { machine: Machine }) {
  const theme = useTheme();
  const inFront = useScreenFocused();
  // What was last pressed, which may not be on offer at the moment; read `view` below instead.
  const [chosen, setChosen] = useState<ViewKey>("model");
  const views = viewsOf(machine);
  // If "preview" is chosen and the machine starts to work, that view is gone and the model takes
  // its place. The choice itself is kept, so the preview comes back once the work ends.
  const view = views.some(({ key }) => key === chosen) ? chosen : "model";
  const working = isWorking(machine);
  // Left out for the photo, which also takes away the drag handling and the hint under the frame.
  const model3d = view === "photo" ? undefined : machine.model3d;
  const drag = useOwnDrag();
  const { height } = useWindowDimensions();
  // The key is the same for "model" and "preview", so going between them keeps the mounted view,
  // while going to or from the photo starts a new one. The border follows the machine's real state
  // and stays plain during a preview.
  return (
    <View style={styles.stage}>
      {views.length > 1 && (
        <View style={styles.views}>
          <Segments options={views} value={view} onChange={setChosen} />
        </View>
      )}
      <View {...(model3d && drag)} style={[styles.frame, { borderColor: working ? GREEN : theme.border }]}>
        <MachineView
          key={view === "photo" ? "photo" : "model"}
          model3d={model3d}
          picture={machine.picture}
          working={working || view === "preview"}
          dim={view !== "preview" && isDim(machine.status?.state)}
          turn
          visible={inFront}
          // On a tablet on its side, what lies below it stays within reach of a finger.
          style={{ minWidth: "100%", maxHeight: height / 2 }}
        />
      </View>
      {model3d && <Text style={[font.footnote, styles.hint, { color: theme.muted }]}>Drag to turn it round.</Text>}
    </View>
  );
}

function About({ machine, now }: { machine: Machine; now: Instant }) {
  const { muted } = useTheme();
  const { processes = [] } = machine;
  return (
    <Card>
      <MachineStatus machine={machine} now={now} big />
      {processes.length > 0 && (
        <View style={styles.runs}>
          <Text style={[font.subhead, { color: muted }]}>Runs</Text>
          {processes.map(({ _id, name }) => (
            <Pill key={_id} label={name} />
          ))}
        </View>
      )}
    </Card>
  );
}

/**
 * A machine without a list of runs is treated like one with an empty list, and the title then
 * leaves out the count.
 */
const Ran = ({ machine: { jobs = [] } }: { machine: Machine }) => (
  <Section title={jobs.length ? `What it ran (${jobs.length})` : "What it ran"}>
    {jobs.length ? (
      <Rows>
        {jobs.map((run) => (
          <RunRow key={run._id} run={run} />
        ))}
      </Rows>
    ) : (
      <Empty icon="print-outline" title="Nothing yet" body="Prints show here as the machine reports them." />
    )}
  </Section>
);

const styles = StyleSheet.create({
  stage: { gap: space.sm },
  views: { marginHorizontal: -space.lg },
  frame: { borderWidth: 1, borderRadius: radius.lg, overflow: "hidden" },
  hint: { textAlign: "center" },
  runs: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 6 },
});
