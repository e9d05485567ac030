import { StyleSheet, View } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { type RouteStep, stepTicked } from "@/records/steps";
import { Icon } from "@/screen-kit/icon";
import { radius, useTheme } from "@/screen-kit/theme";
import type { Palette } from "@/screen-kit/theme-tokens";

interface RailStopProps {
  step: RouteStep;
  /** The one before it on the rail. */
  above?: RouteStep;
  isNow: boolean;
  isLast: boolean;
}

interface StopLook {
  ring: keyof Palette;
  /** Filled with the colour of its ring. */
  filled?: boolean;
  mark?: { icon: IconName; size: number };
}

function stopLook(step: RouteStep, isNow: boolean): StopLook {
  if (stepTicked(step)) return { ring: "success", filled: true, mark: { icon: "checkmark", size: 14 } };
  if (!isNow) return { ring: "faint" };
  const isAsking = step.type === "print_file" && step.state === "with_customer";
  if (isAsking) return { ring: "warning", filled: true, mark: { icon: "help", size: 14 } };
  return { ring: "primary", mark: { icon: "ellipse", size: 8 } };
}

/** How far a step is, on the rail that leads from a line's first step to its last. */
export function RailStop({ step, above, isNow, isLast }: RailStopProps) {
  const theme = useTheme();
  const { ring, filled = false, mark } = stopLook(step, isNow);
  const segment = (isDone: boolean) => ({ backgroundColor: isDone ? theme.success : theme.border });
  return (
    <View style={styles.rail}>
      <View style={[styles.segment, above && segment(stepTicked(above))]} />
      <View style={[styles.stop, { borderColor: theme[ring] }, filled && { backgroundColor: theme[ring] }]}>
        {mark && <Icon name={mark.icon} size={mark.size} color={filled ? theme.card : theme[ring]} />}
      </View>
      <View style={[styles.segment, !isLast && segment(stepTicked(step))]} />
    </View>
  );
}

const styles = StyleSheet.create({
  rail: { alignSelf: "stretch", alignItems: "center" },
  segment: { flex: 1, width: 2 },
  stop: {
    width: 22,
    height: 22,
    borderWidth: 2,
    borderRadius: radius.pill,
    alignItems: "center",
    justifyContent: "center",
  },
});
