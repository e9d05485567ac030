import { StyleSheet, View } from "react-native";
import { painted } from "./gradient";

interface FadeProps {
  /** Where the content goes on out of sight. */
  edge: "right" | "bottom";
  /** The ground that it fades into, as six digits. */
  color: string;
}

/** Lies over the edge of its parent, so that what is cut there looks as if it went on. */
export const Fade = ({ edge, color }: FadeProps) => (
  <View
    pointerEvents="none"
    style={[styles.fade, styles[edge], painted(undefined, `linear-gradient(to ${edge}, ${color}00, ${color})`)]}
  />
);

const LENGTH = 24;

const styles = StyleSheet.create({
  fade: { position: "absolute", right: 0, bottom: 0 },
  right: { top: 0, width: LENGTH },
  bottom: { left: 0, height: LENGTH },
});
