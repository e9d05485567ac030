import { ActivityIndicator, StyleSheet } from "react-native";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";

interface MenuButtonProps {
  /** What the menu is for, for those who can't see the dots. */
  label: string;
  onPress: () => Promise<unknown>;
}

/** The dots at the end of a line or part. */
export function MenuButton({ label, onPress }: MenuButtonProps) {
  const { muted } = useTheme();
  const { run, busy } = useAction(onPress);
  return (
    <TapArea accessibilityLabel={label} aria-busy={busy} disabled={busy} hitSlop={0} onPress={run} style={styles.menu}>
      {busy ? (
        <ActivityIndicator size={20} color={muted} />
      ) : (
        <Icon name="ellipsis-horizontal" size={20} color={muted} />
      )}
    </TapArea>
  );
}

const styles = StyleSheet.create({
  menu: { width: 48, minHeight: 48, alignItems: "center", justifyContent: "center", alignSelf: "flex-start" },
});
