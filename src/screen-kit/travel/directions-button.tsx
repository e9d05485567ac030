import type { StyleProp, ViewStyle } from "react-native";
import { Button, type ButtonKind } from "@/screen-kit/button";
import { driveTo } from "./drive-to";
import { useTravelTime } from "./travel-times";
import { driveLabel } from "./travel-words";

interface DirectionsButtonProps {
  /** An address, which may run over several lines. */
  to: string;
  label?: string;
  kind?: ButtonKind;
  style?: StyleProp<ViewStyle>;
}

/** Opens the way there in the maps app, and says how long the drive takes now. */
export function DirectionsButton({ to, label = "Directions", kind = "secondary", style }: DirectionsButtonProps) {
  const time = useTravelTime(to)?.time;
  return (
    <Button
      icon="navigate-outline"
      label={label}
      kind={kind}
      style={style}
      detail={time ? driveLabel(time.minutes) : undefined}
      onPress={() => driveTo(to)}
    />
  );
}
