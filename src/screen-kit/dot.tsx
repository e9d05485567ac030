import { type StyleProp, View, type ViewStyle } from "react-native";
import { radius } from "./theme";

interface DotProps {
  /** Without one it only keeps its place. */
  color?: string;
  size?: number;
  style?: StyleProp<ViewStyle>;
}

/** A small round mark whose colour says something. */
export const Dot = ({ color, size = 10, style }: DotProps) => (
  <View style={[{ width: size, height: size, borderRadius: radius.pill, backgroundColor: color }, style]} />
);
