import { useState } from "react";
import { type StyleProp, StyleSheet, useColorScheme, View, type ViewStyle } from "react-native";
import { AuthImage } from "@/screen-kit/files/auth-image";
import { sourceUrl } from "@/screen-kit/files/file-source";
import { Icon } from "@/screen-kit/icon";
import { ServerPage } from "@/screen-kit/page/server-page";
import { useTheme } from "@/screen-kit/theme";

const MACHINE_PAGE = "/mobile/machine";

interface Looks {
  /** The model prints or cuts. */
  working: boolean;
  dim: boolean;
  /** A finger may turn the model. */
  turn?: boolean;
}

/** The page of a machine's model. Every key stands in it, whatever its value. */
const machineAddress = (model: string, { working, dim, turn, dark }: Looks & { dark: boolean }): string => {
  const flags = Object.entries({ working, dim, turn }).map(([key, on]) => `&${key}=${on ? 1 : 0}`);
  return `${MACHINE_PAGE}?model=${encodeURIComponent(model)}${flags.join("")}&theme=${dark ? "dark" : "light"}`;
};

interface MachineViewProps extends Looks {
  model3d?: string;
  picture?: string;
  /** Whether its screen is in front; a covered model needn't move. */
  visible?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A machine as its 3D model, else as its photo. */
export function MachineView({ model3d, picture, working, dim, turn = false, visible = true, style }: MachineViewProps) {
  const { input, faint } = useTheme();
  const isDark = useColorScheme() === "dark";
  const [failed, setFailed] = useState(false);
  return (
    <View style={[styles.stage, { backgroundColor: input }, style]}>
      {model3d && !failed ? (
        <View pointerEvents={turn ? "auto" : "none"} style={StyleSheet.absoluteFill}>
          <ServerPage
            path={machineAddress(model3d, { working, dim, turn, dark: isDark })}
            shows={{ working, dim, visible }}
            onFail={() => setFailed(true)}
            style={StyleSheet.absoluteFill}
          />
        </View>
      ) : picture ? (
        <AuthImage
          uri={sourceUrl({ path: picture })}
          contentFit="contain"
          style={[StyleSheet.absoluteFill, dim && styles.dim]}
        />
      ) : (
        <Icon name="print-outline" size={44} color={faint} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  stage: { aspectRatio: 3 / 2, alignItems: "center", justifyContent: "center", overflow: "hidden" },
  dim: { opacity: 0.55 },
});
