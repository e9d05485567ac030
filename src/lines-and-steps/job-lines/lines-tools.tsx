import { useNavigation } from "expo-router";
import { StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { Button } from "@/screen-kit/button";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { Icon } from "@/screen-kit/icon";
import { useLeadOn } from "@/screen-kit/page/use-lead-on";
import { TapBox } from "@/screen-kit/tap-box";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { useAction } from "@/screen-kit/use-action";
import { addLine } from "./add-lines";
import { type AllLines, allLinesMenu } from "./all-lines-menu";

/** Opens the screen where changes to the lines are asked for in a person's own words. */
export function TellZovri({ jobId }: { jobId: string }) {
  const { border, muted, primary } = useTheme();
  return (
    <TapBox
      accessibilityLabel="Tell Zovri what to change or add"
      accessibilityHint="Like make the A1 lines double sided. You check each change first."
      onPress={() => openScreen("/jobs/change-lines", { jobId })}
      style={[styles.tell, { borderColor: border }]}
    >
      <Icon name="sparkles-outline" size={20} color={primary} />
      <Text style={[font.callout, styles.words, { color: muted }]}>Tell Zovri what to change or add…</Text>
    </TapBox>
  );
}

interface LinesToolsProps extends AllLines {
  jobId: string;
  hasGroups: boolean;
  onPickSeveral: () => void;
}

/** Adding lines, and what can be done with all of them. */
export function LinesTools({ jobId, hasGroups, ...lines }: LinesToolsProps) {
  const choose = useChooser();
  const leadOn = useLeadOn();
  const { isFocused: isInFront } = useNavigation();
  const { run, busy } = useAction(() => allLinesMenu({ jobId, choose, leadOn, isInFront, ...lines }));
  return (
    <View style={styles.buttons}>
      <Button label="Add" icon="add" onPress={() => addLine(jobId, hasGroups, choose)} style={styles.button} />
      <Button label="Actions" icon="options-outline" kind="secondary" busy={busy} onPress={run} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  tell: {
    ...parts.line,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.lg,
  },
  words: { flex: 1 },
  buttons: { flexDirection: "row", gap: space.sm },
  button: { flex: 1 },
});
