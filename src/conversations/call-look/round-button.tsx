import { StyleSheet, Text, View } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space } from "@/screen-kit/theme";
import { SEE_THROUGH } from "./call-colours";

interface RoundButtonProps {
  icon: IconName;
  label: string;
  onPress: () => void;
  colour?: string;
  /** What it switches is on. */
  on?: boolean;
  size?: number;
  disabled?: boolean;
  /** Stands on a dark ground. */
  dark?: boolean;
}

const SLATE = "#0F172A";

/** A button as on a phone's own call screen. */
export function RoundButton({
  icon,
  label,
  onPress,
  colour,
  on = false,
  size = 76,
  disabled = false,
  dark = true,
}: RoundButtonProps) {
  const fill = colour ?? (on ? "#FFFFFF" : dark ? SEE_THROUGH : `${SLATE}14`);
  const ink = colour || (dark && !on) ? "#FFFFFF" : SLATE;
  return (
    <TapArea
      accessibilityLabel={label}
      aria-selected={on}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, { minWidth: size }, disabled && styles.disabled]}
    >
      <View style={[styles.circle, { width: size, height: size, borderRadius: size / 2, backgroundColor: fill }]}>
        <Icon name={icon} size={size * 0.42} color={ink} />
      </View>
      {!!label && <Text style={[font.footnote, { color: dark ? "#FFFFFFD9" : "#334155" }]}>{label}</Text>}
    </TapArea>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: "center", gap: space.sm },
  disabled: { opacity: 0.35 },
  circle: { alignItems: "center", justifyContent: "center" },
});
