import { StyleSheet } from "react-native";
import { Icon } from "@/screen-kit/icon";
import { TapTarget } from "@/screen-kit/tap-target";
import { useTheme } from "@/screen-kit/theme";

interface RemoveButtonProps {
  /** What it takes off, for a screen reader. */
  label: string;
  onPress: () => void;
  disabled?: boolean;
  /** Red, beside fields that lose what was typed. */
  danger?: boolean;
}

/** The small cross that takes a link off a record. The caller asks first. */
export function RemoveButton({ label, onPress, disabled = false, danger = false }: RemoveButtonProps) {
  const theme = useTheme();
  return (
    <TapTarget
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, { opacity: pressed || disabled ? 0.5 : 1 }]}
    >
      <Icon name="close-circle-outline" size={22} color={danger ? theme.danger : theme.faint} />
    </TapTarget>
  );
}

const styles = StyleSheet.create({
  // 44 points for the thumb. Only the left side takes room, since what stands there calls or opens.
  button: { padding: 11, margin: -11, marginLeft: 0 },
});
