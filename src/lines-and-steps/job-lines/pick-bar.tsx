import { StyleSheet, Text, View } from "react-native";
import { Announced } from "@/screen-kit/announced";
import { Button } from "@/screen-kit/button";
import type { Picks } from "@/screen-kit/choosing/use-picks";
import { Icon } from "@/screen-kit/icon";
import { TextAction } from "@/screen-kit/text-action";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { counted } from "@/words/counted";

interface PickBarProps {
  picks: Picks;
  /** Opens the menu of the picked lines. */
  onMenu: () => void;
  busy: boolean;
}

/** How many lines are picked, and what to do with them. */
export function PickBar({ picks, onMenu, busy }: PickBarProps) {
  const { border, card, primary, text } = useTheme();
  const { length } = picks.picked;
  return (
    <View style={[styles.bar, { backgroundColor: card, borderColor: border }]}>
      <View style={styles.line}>
        <Icon name="checkbox-outline" size={20} color={primary} />
        <Announced style={styles.words}>
          <Text style={[font.callout, equalDigits, styles.bold, { color: text }]}>
            {length ? `${counted(length, "line")} picked` : "Tap the lines to pick them"}
          </Text>
        </Announced>
        <TextAction label={picks.areAll ? "None" : "All"} onPress={picks.areAll ? picks.start : picks.pickAll} />
      </View>
      <View style={styles.buttons}>
        <Button label="Stop picking" kind="secondary" onPress={picks.stop} />
        <Button
          label="What to do with them"
          icon="ellipsis-horizontal-circle-outline"
          disabled={!length}
          busy={busy}
          onPress={onMenu}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { borderWidth: StyleSheet.hairlineWidth, borderRadius: radius.lg, padding: space.md, gap: space.md },
  line: { flexDirection: "row", alignItems: "center", gap: space.sm },
  words: { flex: 1 },
  bold: { fontWeight: "600" },
  buttons: { gap: space.sm },
});
