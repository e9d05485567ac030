import { Pressable, type PressableProps } from "react-native";
import { buttonRole } from "@/platform/button-role";

/** Whatever is there to be tapped. While it rests its taps end here; one without an action leaves them to what is around it. */
export function TapTarget({ disabled, onPress, onLongPress, style, ...more }: PressableProps) {
  const rests = disabled && onPress;
  return (
    <Pressable
      {...(onPress && !more.accessibilityRole && buttonRole)}
      {...more}
      {...(rests ? resting : { disabled, onPress, onLongPress })}
      style={typeof style === "function" ? (now) => style({ ...now, pressed: now.pressed && !rests }) : style}
    />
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
