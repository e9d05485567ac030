import { View } from "react-native";
import type { Process } from "@/records/processes";
import { Icon } from "@/screen-kit/icon";
import { useTint } from "@/screen-kit/theme";
import { PROCESS_COLOR_HEX, PROCESS_ICON_GLYPHS, processColorName, processIconName } from "./process-look";

/** The tile by which a process is known. */
export function ProcessIcon({ icon, color, size = 32 }: Pick<Process, "icon" | "color"> & { size?: number }) {
  const { fg, bg } = useTint()(PROCESS_COLOR_HEX[processColorName(color)]);
  return (
    <View
      style={{
        width: size,
        height: size,
        borderRadius: size * 0.28,
        backgroundColor: bg,
        alignItems: "center",
        justifyContent: "center",
      }}
    >
      <Icon name={PROCESS_ICON_GLYPHS[processIconName(icon)]} size={Math.round(size * 0.56)} color={fg} />
    </View>
  );
}
