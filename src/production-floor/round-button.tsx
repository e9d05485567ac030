import { StyleSheet } from "react-native";
import { Icon, type IconName } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { radius, useTheme } from "@/screen-kit/theme";

interface RoundButtonProps {
  icon: IconName;
  /** What a screen reader says. */
  label: string;
  onPress: () => void;
  primary?: boolean;
  disabled?: boolean;
}

/** A round button for a thumb that taps it many times. */
export function RoundButton({ icon, label, onPress, primary = false, disabled = false }: RoundButtonProps) {
  const theme = useTheme();
  return (
    <TapArea
      accessibilityLabel={label}
      disabled={disabled}
      hitSlop={4}
      onPress={onPress}
      style={[
        styles.button,
        { backgroundColor: primary ? theme.primaryFill : theme.input, opacity: disabled ? 0.4 : 1 },
      ]}
    >
      <Icon name={icon} size={24} color={primary ? theme.primaryText : theme.text} />
    </TapArea>
  );
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, borderRadius: radius.pill, alignItems: "center", justifyContent: "center" },
});
