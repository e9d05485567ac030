import { StyleSheet, View } from "react-native";
import { radius } from "@/screen-kit/theme";

/** Veils the camera's picture but for the window that a code goes into. */
export function AimFrame({ side }: { side: number }) {
  const [left, top] = [side * 0.1, side * 0.2];
  return (
    <View pointerEvents="none" style={StyleSheet.absoluteFill}>
      <View style={[styles.veil, { height: top }]} />
      <View style={styles.middle}>
        <View style={[styles.veil, { width: left }]} />
        <View style={styles.window} />
        <View style={[styles.veil, { width: left }]} />
      </View>
      <View style={[styles.veil, { height: top }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  veil: { backgroundColor: "#00000066" },
  middle: { flex: 1, flexDirection: "row" },
  window: { flex: 1, borderWidth: 2, borderColor: "#FFFFFF", borderRadius: radius.sm },
});
