import { StyleSheet } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { useTheme } from "@/screen-kit/theme";

interface HeaderButtonProps {
  icon: IconName;
  onPress: () => void;
  /** What it does, for those who can't see the icon. */
  label: string;
  disabled?: boolean;
}

/** An icon that acts, for the right end of a screen's header. */
export function HeaderButton({ icon, onPress, label, disabled = false }: HeaderButtonProps) {
  const { primary } = useTheme();
  return (
    <TapArea
      accessibilityLabel={label}
      disabled={disabled}
      hitSlop={2}
      onPress={onPress}
      style={[styles.button, disabled && styles.disabled]}
    >
      <Icon name={icon} size={24} color={primary} />
    </TapArea>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: 44, minHeight: 44, alignItems: "center", justifyContent: "center" },
  disabled: { opacity: 0.3 },
});
