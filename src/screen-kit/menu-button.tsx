import { ActivityIndicator, StyleSheet } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { Icon } from "./icon";
import { TapArea } from "./tap-area";
import { useTheme } from "./theme";
import { useAction } from "./use-action";

interface MenuButtonProps {
  /** What the menu is for, for those who can't see the dots. */
  label: string;
  icon?: IconName;
  onPress: () => Promise<unknown>;
}

/** The dots at the end of a row. */
export function MenuButton({ label, icon = "ellipsis-horizontal", onPress }: MenuButtonProps) {
  const { muted } = useTheme();
  const { run, busy } = useAction(onPress);
  return (
    <TapArea accessibilityLabel={label} aria-busy={busy} disabled={busy} hitSlop={0} onPress={run} style={styles.menu}>
      {busy ? <ActivityIndicator size={20} color={muted} /> : <Icon name={icon} size={20} color={muted} />}
    </TapArea>
  );
}

const styles = StyleSheet.create({
  menu: { width: 48, minHeight: 48, alignItems: "center", justifyContent: "center", alignSelf: "flex-start" },
});
