import type { ReactNode } from "react";
import { Pressable, type PressableProps, StyleSheet, View } from "react-native";
import { buttonRole } from "@/platform/button-role";
import { useTapsRest } from "./fields-rest";

export interface TapTargetProps extends Omit<PressableProps, "children"> {
  children?: ReactNode;
}

/** Whatever is there to be tapped. While it rests its taps end here; one without an action leaves them to what is around it. */
export function TapTarget({ disabled: isOff, onPress, onLongPress, style, children, ...more }: TapTargetProps) {
  const disabled = useTapsRest() || isOff;
  const rests = disabled && onPress;
  return (
    <Pressable
      {...(onPress && !more.accessibilityRole && buttonRole)}
      {...more}
      {...(rests ? resting : { disabled, onPress, onLongPress })}
      style={typeof style === "function" ? (now) => style({ ...now, pressed: now.pressed && !rests }) : style}
    >
      {/* What screen readers call disabled the phone's touches pass by, but not what lies in it. */}
      {rests && <View collapsable={false} hitSlop={more.hitSlop} style={StyleSheet.absoluteFill} />}
      {children}
    </Pressable>
  );
}

/** In place of `disabled`, which would hand the tap to the row around it. */
const resting = {
  onPress: () => {},
  android_disableSound: true,
  "aria-disabled": true,
  // What the preview goes by.
  accessibilityDisabled: true,
};
