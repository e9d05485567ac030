import { Switch, type SwitchProps } from "react-native";
import { switchReach } from "@/platform/switch-reach";
import { useFieldsRest } from "./fields-rest";
import { useTheme } from "./theme";

/** The phone's switch in the app's colours; the words beside it are up to the caller. */
export function Toggle({ disabled, ...props }: SwitchProps & { accessibilityLabel: string }) {
  const { faint, primaryFill, primaryText } = useTheme();
  // Only the browser preview has a colour of its own for the thumb of a switch that is on.
  const inPreview = { activeThumbColor: primaryText };
  const rests = useFieldsRest();
  return (
    <Switch
      disabled={disabled || rests}
      trackColor={{ false: faint, true: primaryFill }}
      thumbColor={primaryText}
      {...inPreview}
      style={switchReach}
      {...props}
    />
  );
}
