import { Pressable, Switch, type SwitchProps } from "react-native";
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
    // While it rests, and always in a browser, a switch would hand its taps to the row around it.
    <Pressable accessible={false} tabIndex={-1} android_disableSound onPress={() => {}} style={switchReach}>
      <Switch
        disabled={disabled || rests}
        trackColor={{ false: faint, true: primaryFill }}
        thumbColor={primaryText}
        {...inPreview}
        style={switchReach}
        {...props}
      />
    </Pressable>
  );
}
