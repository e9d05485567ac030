import { StyleSheet, Text, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import { openLine } from "@/app-frame/opening/open-line";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { QueueEntry } from "@/records/floor";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { Dot } from "@/screen-kit/dot";
import { FlowingText } from "@/screen-kit/flowing-text";
import { useInFront } from "@/screen-kit/page/use-in-front";
import { Pill } from "@/screen-kit/pill";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";
import { AMBER, jobWords, VIOLET } from "../../floor-words";
import { FloorActions } from "../floor-actions";
import type { Floor } from "../use-floor";
import type { PieceCount } from "../use-piece-count";
import { CountControl } from "./count-control";
import { MachineButton } from "./machine-button";
import { PieceNotes } from "./piece-notes";
import { PrintFiles } from "./print-files";
import { canSwap, swapPiece } from "./swap";

interface PieceDetailProps {
  entry: QueueEntry;
  color: string;
  floor: Floor;
  counting: PieceCount;
}

/** All there is to know and to do about one piece on the queue. */
export function PieceDetail({ entry, color, floor, counting }: PieceDetailProps) {
  const theme = useTheme();
  const choose = useChooser();
  const inFront = useInFront();
  const known = {
    processes: useRpc("processes:list").data,
    machines: useRpc("equipment:list").data?.equipment,
    types: useRpc("materialTypes:list").data,
  };
  const { item, job, label, processName, ready, runId, target, materials, printFiles } = entry;
  const { run: swap, busy: isSwapping } = useAction(() => swapPiece(entry, known, { choose, inFront }));
  const muted = [font.subhead, { color: theme.muted }];
  return (
    <View style={[styles.detail, { borderColor: theme.border }]}>
      <View>
        <View style={styles.heading}>
          <Dot color={color} />
          <Text style={[font.callout, styles.name, { color: theme.text }]}>{label || processName}</Text>
        </View>
        {!!label && <Text style={muted}>On {processName}</Text>}
        <MachineButton entry={entry} />
        <Text style={muted}>{joined([jobWords(job), job.customer])}</Text>
        {item.partOf && <Text style={muted}>Part of {item.partOf.name}</Text>}
        {!!entry.parts?.length && <Text style={muted}>{entry.parts.map(partWords).join(", ")}</Text>}
      </View>
      <Uses entry={entry} />
      <WhyNot entry={entry} />
      {printFiles.length > 0 && <PrintFiles files={printFiles} />}
      <PieceNotes entry={entry} />
      {ready && !runId && target > 1 && <CountControl entry={entry} counting={counting} />}
      <FloorActions
        actions={[
          { label: "Note", icon: "create-outline", onPress: () => floor.openSheet({ kind: "note", about: entry }) },
          ready && {
            label: "Reprint",
            icon: "refresh",
            onPress: () => floor.openSheet({ kind: "reprint", about: entry }),
          },
          materials.length > 0 && {
            label: "Change stock",
            icon: "swap-horizontal",
            onPress: () => floor.openSheet({ kind: "stock", about: entry }),
          },
          canSwap(entry, known.machines) && {
            label: "Swap",
            icon: "git-compare-outline",
            busy: isSwapping,
            onPress: swap,
          },
          {
            label: "Open job",
            icon: "folder-open-outline",
            onPress: () => openJob(job._id),
          },
          { label: "Open line", icon: "reader-outline", onPress: () => openLine({ id: (item.partOf ?? item)._id }) },
        ]}
      />
    </View>
  );
}

type Part = NonNullable<QueueEntry["parts"]>[number];

/** "2× Panel 600×900". */
const partWords = ({ name, quantity = 1, width_mm, height_mm }: Part) =>
  joined(
    [
      quantity > 1 && `${inDigits(quantity)}×`,
      name,
      width_mm && height_mm && `${inDigits(width_mm)}×${inDigits(height_mm)}`,
    ],
    " ",
  );

/** What it brings in and what it works on. */
function Uses({ entry: { materials, worksOn, sided, makes = 1 } }: Pick<PieceDetailProps, "entry">) {
  const pills = [
    ...materials.map(({ name }) => ({ label: `+ ${name || "Material"}`, color: "#0284C7" })),
    ...worksOn.map(({ name }) => ({ label: `on ${name || "what came before"}` })),
    ...(sided === "double" ? [{ label: "Both sides", color: AMBER }] : []),
    ...(sided === "single" ? [{ label: "One side" }] : []),
    ...(makes > 1 ? [{ label: `makes ×${inDigits(makes)}`, color: VIOLET }] : []),
  ];
  if (!pills.length) return null;
  return (
    <View style={styles.pills}>
      {pills.map((pill, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: several steps may have brought in the same
        <Pill key={index} {...pill} />
      ))}
    </View>
  );
}

function WhyNot({ entry: { ready, hold, waitingOn } }: Pick<PieceDetailProps, "entry">) {
  const theme = useTheme();
  if (ready || !waitingOn) return null;
  const words = hold ? joined([`Held up: ${waitingOn}`, hold.note], ". ") : `Waiting on ${waitingOn}`;
  return <FlowingText style={[font.subhead, { color: hold ? theme.danger : theme.muted }]}>{words}</FlowingText>;
}

const styles = StyleSheet.create({
  detail: {
    gap: space.md,
    marginHorizontal: space.lg,
    paddingVertical: space.md,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  heading: { flexDirection: "row", alignItems: "center", gap: 6 },
  name: { flexShrink: 1, fontWeight: "700" },
  pills: { flexDirection: "row", flexWrap: "wrap", gap: 6 },
});
