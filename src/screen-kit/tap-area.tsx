import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from "react-native";
import { buttonRole } from "@/platform/button-role";

interface TapAreaProps extends Omit<PressableProps, "style"> {
  style?: StyleProp<ViewStyle>;
}

/** Words or a glyph to tap: dims under the finger, and takes taps a little beyond what is drawn. */
export function TapArea({ style, ...press }: TapAreaProps) {
  return (
    <Pressable
      {...(!press.accessibilityRole && buttonRole)}
      hitSlop={8}
      {...press}
      style={({ pressed }) => [style, pressed && { opacity: 0.6 }]}
    />
  );
}
