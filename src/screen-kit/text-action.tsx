import { ActivityIndicator, StyleSheet, Text } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { Icon } from "./icon";
import { TapArea } from "./tap-area";
import { font, useTheme } from "./theme";
import { thumbHigh } from "./theme-tokens";

interface TextActionProps {
  label: string;
  /** What a screen reader says, where the words alone are too short. */
  accessibilityLabel?: string;
  onPress?: () => void;
  icon?: IconName;
  danger?: boolean;
  /** Stands back behind the actions beside it. */
  quiet?: boolean;
  /** Shows a spinner and takes no taps. */
  busy?: boolean;
}

/** An action in words alone, such as "Add a step" beside a heading. */
export function TextAction({
  label,
  accessibilityLabel = label,
  onPress,
  icon,
  danger = false,
  quiet = false,
  busy = false,
}: TextActionProps) {
  const theme = useTheme();
  const colour = danger ? theme.danger : quiet ? theme.muted : theme.primary;
  return (
    <TapArea
      accessibilityLabel={accessibilityLabel}
      aria-busy={busy}
      disabled={busy}
      hitSlop={{ left: 8, right: 8 }}
      onPress={onPress}
      style={[styles.action, busy && styles.busy]}
    >
      {busy ? <ActivityIndicator size={17} color={colour} /> : icon && <Icon name={icon} size={17} color={colour} />}
      <Text style={[font.callout, styles.label, { color: colour }]}>{label}</Text>
    </TapArea>
  );
}

const styles = StyleSheet.create({
  action: { ...thumbHigh(font.callout.lineHeight), flexShrink: 1, flexDirection: "row", alignItems: "center", gap: 4 },
  busy: { opacity: 0.6 },
  label: { flexShrink: 1, fontWeight: "600" },
});
