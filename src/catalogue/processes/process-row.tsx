import { StyleSheet, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRole } from "@/app-frame/roles";
import type { Process } from "@/records/processes";
import { Icon } from "@/screen-kit/icon";
import { Row } from "@/screen-kit/row";
import { TapArea } from "@/screen-kit/tap-area";
import { TextAction } from "@/screen-kit/text-action";
import { useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { bringBackProcess } from "./change-process";
import { ProcessIcon } from "./process-icon";
import { moveProcess } from "./process-list";
import { processFacts } from "./process-words";

interface ProcessRowProps {
  process: Process;
}

/** What all rows show of a process. */
function useRowWords(process: Process) {
  const { prices } = useRole();
  const { name, description, icon, color } = process;
  return {
    title: name,
    subtitle: description,
    meta: processFacts(process, prices),
    bold: true,
    left: <ProcessIcon icon={icon} color={color} />,
  };
}

export function ProcessRow({ process }: ProcessRowProps) {
  return <Row {...useRowWords(process)} onPress={() => openScreen("/processes/[id]", { id: process._id })} />;
}

/** A process between the arrows that move it. */
export function OrderRow({ process, inUse }: ProcessRowProps & { inUse: readonly Process[] }) {
  const words = useRowWords(process);
  const arrow = (direction: "up" | "down", end?: Process) => (
    <Arrow
      direction={direction}
      label={`Move ${process.name} ${direction}`}
      disabled={process === end}
      onPress={() => moveProcess(inUse, process, direction === "up" ? -1 : 1)}
    />
  );
  return (
    <Row
      {...words}
      right={
        <View style={styles.arrows}>
          {arrow("up", inUse[0])}
          {arrow("down", inUse.at(-1))}
        </View>
      }
    />
  );
}

interface ArrowProps {
  direction: "up" | "down";
  label: string;
  disabled: boolean;
  onPress: () => void;
}

function Arrow({ direction, label, disabled, onPress }: ArrowProps) {
  const { primary, faint } = useTheme();
  return (
    <TapArea
      accessibilityLabel={label}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={0}
      onPress={onPress}
      style={[styles.arrow, disabled && styles.atTheEnd]}
    >
      <Icon name={`arrow-${direction}`} size={22} color={disabled ? faint : primary} />
    </TapArea>
  );
}

export function RemovedRow({ process }: ProcessRowProps) {
  const words = useRowWords(process);
  const { run, busy } = useAction(() => bringBackProcess(process._id));
  return (
    <View style={styles.removed}>
      <Row
        {...words}
        right={
          <TextAction label="Bring back" accessibilityLabel={`Bring back ${process.name}`} busy={busy} onPress={run} />
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  arrows: { flexDirection: "row", marginVertical: -6, marginRight: -11 },
  arrow: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
  atTheEnd: { opacity: 0.4 },
  removed: { opacity: 0.7 },
});
