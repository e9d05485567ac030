import { ActivityIndicator, StyleSheet, Text } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { font, radius, space } from "@/screen-kit/theme";

interface DarkButtonProps {
  icon: IconName;
  label: string;
  onPress: () => void;
  danger?: boolean;
  busy?: boolean;
}

/** A button on the black ground of a picture, in the light and the dark scheme alike. */
export function DarkButton({ icon, label, onPress, danger = false, busy = false }: DarkButtonProps) {
  const color = danger ? "#FFB4B4" : "#FFFFFF";
  return (
    <TapArea
      accessibilityLabel={label}
      aria-busy={busy}
      disabled={busy}
      hitSlop={0}
      onPress={onPress}
      style={[styles.button, busy && styles.busy]}
    >
      {busy ? <ActivityIndicator size={18} color={color} /> : <Icon name={icon} size={18} color={color} />}
      <Text style={[font.callout, styles.label, { color }]}>{label}</Text>
    </TapArea>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 48,
    flexDirection: "row",
    alignItems: "center",
    gap: space.sm,
    paddingHorizontal: space.lg,
    borderRadius: radius.pill,
    backgroundColor: "#FFFFFF2E",
  },
  busy: { opacity: 0.5 },
  label: { fontWeight: "700" },
});
