import { StyleSheet, View } from "react-native";
import type { ProgressTrackStep } from "@/records/job-progress";
import { DONE, DotTrack } from "@/screen-kit/dot-track";
import { Icon } from "@/screen-kit/icon";
import { radius, useTheme } from "@/screen-kit/theme";

const BLUE = "#2563EB";

/** A job's way through the workshop as a few dots. The words beside them say it to those who can't see it. */
export function JobDots({ track }: { track: readonly ProgressTrackStep[] }) {
  const steps = track.map(({ key, state }) => ({ key, isDone: state === "done", dot: <JobDot state={state} /> }));
  return <DotTrack steps={steps} apart={8} />;
}

function JobDot({ state }: Pick<ProgressTrackStep, "state">) {
  const { card, faint } = useTheme();
  return (
    <View
      style={[
        styles.dot,
        { backgroundColor: card, borderColor: faint },
        state === "now" && { borderWidth: 2, borderColor: BLUE },
        state === "done" && { backgroundColor: DONE, borderColor: DONE },
      ]}
    >
      {state === "done" && <Icon name="checkmark" size={9} color="#FFFFFF" />}
    </View>
  );
}

const styles = StyleSheet.create({
  dot: {
    width: 12,
    height: 12,
    borderWidth: 1.5,
    borderRadius: radius.pill,
    alignItems: "center",
    justifyContent: "center",
  },
});
