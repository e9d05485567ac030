import { StyleSheet } from "react-native";
import { Icon, type IconName } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { radius } from "@/screen-kit/theme";

interface RoundButtonProps {
  icon: IconName;
  label: string;
  onPress: () => void;
  disabled?: boolean;
}

/** A glyph to tap on the black ground of a picture. */
export function RoundButton({ icon, label, onPress, disabled = false }: RoundButtonProps) {
  return (
    <TapArea
      accessibilityLabel={label}
      disabled={disabled}
      hitSlop={4}
      onPress={onPress}
      style={[styles.button, disabled && styles.disabled]}
    >
      <Icon name={icon} size={22} color="#FFFFFF" />
    </TapArea>
  );
}

const styles = StyleSheet.create({
  button: {
    width: 44,
    height: 44,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.pill,
    backgroundColor: "#FFFFFF2E",
  },
  disabled: { opacity: 0.35 },
});
