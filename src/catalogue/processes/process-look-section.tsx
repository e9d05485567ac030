import { StyleSheet, View } from "react-native";
import type { Process } from "@/records/processes";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { radius } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { useActions } from "@/screen-kit/use-action";
import { changeProcess } from "./change-process";
import {
  PROCESS_COLOR_HEX,
  PROCESS_COLOR_NAMES,
  PROCESS_ICON_NAMES,
  processColorName,
  processIconName,
} from "./process-look";
import { asLabel } from "./process-words";

export function usePickIcon({ _id: processId, icon }: Process) {
  const choose = useChooser();
  const { run: change } = useActions();
  return async () => {
    const current = processIconName(icon);
    const options = PROCESS_ICON_NAMES.map((key) => ({ key, label: asLabel(key), current: key === current }));
    const picked = await choose({ title: "Its icon", options, search: true });
    if (picked) change(() => changeProcess(processId, { icon: picked }));
  };
}

function usePickColour({ _id: processId, color }: Process) {
  const choose = useChooser();
  const { run: change } = useActions();
  return async () => {
    const current = processColorName(color);
    const options = PROCESS_COLOR_NAMES.map((key) => ({
      key,
      label: asLabel(key),
      color: PROCESS_COLOR_HEX[key],
      current: key === current,
    }));
    const picked = await choose({ title: "Its colour", options });
    if (picked) change(() => changeProcess(processId, { color: picked }));
  };
}

/** The icon and the colour by which a process is known. */
export function LookSection({ process }: { process: Process }) {
  const colour = processColorName(process.color);
  return (
    <Section title="Look">
      <Rows>
        <Row
          title="Icon"
          left={<RowIcon icon="shapes-outline" />}
          detail={processIconName(process.icon).replaceAll("-", " ")}
          onPress={usePickIcon(process)}
        />
        <Row
          title="Colour"
          left={
            <View style={styles.place}>
              <View style={[styles.swatch, { backgroundColor: PROCESS_COLOR_HEX[colour] }]} />
            </View>
          }
          detail={colour}
          onPress={usePickColour(process)}
        />
      </Rows>
    </Section>
  );
}

const styles = StyleSheet.create({
  // As wide as the icon above, so that the words line up.
  place: { width: parts.rowIcon.side, alignItems: "center" },
  swatch: { width: 20, height: 20, borderRadius: radius.pill },
});
