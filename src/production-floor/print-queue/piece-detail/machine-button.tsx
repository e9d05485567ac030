import { StyleSheet, Text } from "react-native";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { QueueEntry } from "@/records/floor";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { font, useTheme } from "@/screen-kit/theme";
import { thumbHigh } from "@/screen-kit/theme-tokens";
import { useAction } from "@/screen-kit/use-action";

const NONE = "__none";

/** The machine that somebody has chosen for a piece: not the only one that there is for it. */
const chosenFor = ({ machine }: QueueEntry): string | undefined => (machine?.chosen ? machine._id : undefined);

/** Which machine a piece goes through, to be changed. */
export function MachineButton({ entry }: { entry: QueueEntry }) {
  const theme = useTheme();
  const choose = useChooser();
  const { processName, stepId, machine, machines = [] } = entry;
  const chosen = chosenFor(entry);

  const { run: pick } = useAction(async () => {
    const key = await choose({
      title: `Do ${processName} on`,
      options: [
        ...machines.map(({ _id, name }) => ({ key: _id, label: name, current: _id === chosen })),
        { key: NONE, label: "No machine yet", current: !chosen },
      ],
    });
    const wanted = machines.find(({ _id }) => _id === key);
    if (key === null || wanted?._id === chosen) return;
    await save("routes:setMachine", { stepId, equipmentId: wanted?._id ?? null }).catch(
      didItLand("routes:queue", {}, ({ entries }) => {
        const now = entries.find((one) => one.stepId === stepId);
        return now && chosenFor(now) === wanted?._id;
      }),
    );
  });

  if (!machines.length) return null;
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
