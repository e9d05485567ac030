import { StyleSheet, View } from "react-native";
import { radius, useTheme } from "./theme";

interface ProgressBarProps {
  percent: number;
  height?: number;
  color?: string;
}

/** How much of something is done. The words beside it say it to those who can't see it. */
export function ProgressBar({ percent, height = 6, color }: ProgressBarProps) {
  const { input, primaryFill } = useTheme();
  return (
    <View style={[styles.bar, { height, backgroundColor: input }]}>
      <View style={[styles.bar, { height, backgroundColor: color ?? primaryFill, width: `${percent}%` }]} />
    </View>
  );
}

const styles = StyleSheet.create({ bar: { borderRadius: radius.pill } });
