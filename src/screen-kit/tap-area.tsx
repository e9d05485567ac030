import type { StyleProp, ViewStyle } from "react-native";
import { TapTarget, type TapTargetProps } from "./tap-target";

interface TapAreaProps extends Omit<TapTargetProps, "style"> {
  style?: StyleProp<ViewStyle>;
}

/** Words or a glyph to tap: dims under the finger, and takes taps a little beyond what is drawn. */
export function TapArea({ style, ...press }: TapAreaProps) {
  return <TapTarget hitSlop={8} {...press} style={({ pressed }) => [style, pressed && { opacity: 0.6 }]} />;
}
