import { StyleSheet, Text } from "react-native";
import { saveAtOnce } from "@/app-frame/save-at-once";
import { shownIn } from "@/app-frame/shown-changes";
import type { QueueEntry } from "@/records/floor";
import { useChooser } from "@/screen-kit/chooser";
import { sayError } from "@/screen-kit/dialogs";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { font, useTheme } from "@/screen-kit/theme";
import { thumbHigh } from "@/screen-kit/theme-tokens";
import { placed } from "../piles";

const NONE = "__none";

/** Which machine a piece goes through, to be changed. */
export function MachineButton({ entry }: { entry: QueueEntry }) {
  const theme = useTheme();
  const choose = useChooser();
  const { processName, stepId } = entry;
  const { machine, machines = [] } = placed(entry);
  if (!machines.length) return null;
  const chosen = chosenFor(entry);

  async function pick(): Promise<void> {
    const key = await choose({
      title: `Do ${processName} on`,
      options: [
        ...machines.map(({ _id, name }) => ({ key: _id, label: name, current: _id === chosen })),
        { key: NONE, label: "No machine yet", current: !chosen },
      ],
    });
    const wanted = machines.find(({ _id }) => _id === key);
    if (key === null || wanted?._id === chosen) return;
    place(stepId, wanted).catch(sayError);
  }

  return (
    <TapArea accessibilityLabel="Change the machine" onPress={pick} style={styles.button}>
      <Text style={[font.subhead, { color: theme.muted }]}>
        Machine: <Text style={[styles.name, { color: theme.text }]}>{machine?.name ?? "none yet"}</Text>
        {machine && !machine.chosen && " (the only one)"}
      </Text>
      <Icon name="chevron-down" size={14} color={theme.muted} />
    </TapArea>
  );
}

/** Where somebody has placed it; the only machine that there is for it doesn't count. */
function chosenFor(entry: QueueEntry): string | undefined {
  const { machine } = placed(entry);
  return machine?.chosen ? machine._id : undefined;
}

/** Puts a step on a machine, or takes it off all. */
function place(stepId: string, wanted?: { _id: string; name: string }) {
  const machine = wanted && { ...wanted, chosen: true };
  const shows = shownIn("routes:queue", (queue) => {
    const isSame = queue.entries.every((entry) => entry.stepId !== stepId || chosenFor(entry) === wanted?._id);
    if (isSame) return queue;
    const entries = queue.entries.map((entry) => (entry.stepId === stepId ? { ...entry, machine } : entry));
    return { ...queue, entries };
  });
  return saveAtOnce("routes:setMachine", { stepId, equipmentId: wanted?._id ?? null }, { of: stepId, shows: [shows] });
}

const styles = StyleSheet.create({
  button: {
    ...thumbHigh(font.subhead.lineHeight),
    alignSelf: "flex-start",
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
  },
  name: { fontWeight: "700" },
});
