import { useEffect, useEffectEvent } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { QueueEntry } from "@/records/floor";
import { Button } from "@/screen-kit/button";
import { GlyphButton } from "@/screen-kit/glyph-button";
import { font, space, useTheme } from "@/screen-kit/theme";
import { CountInput } from "../../count-input";
import type { PieceCount } from "../use-piece-count";

interface CountControlProps {
  entry: QueueEntry;
  counting: PieceCount;
}

/** Counts the pieces that are done: one by one, typed, or all. */
export function CountControl({ entry, counting }: CountControlProps) {
  const theme = useTheme();
  const { typed, type, count, countOn } = counting;
  const { qtyDone = 0, target } = entry;
  const countTyped = () => typed !== undefined && count(Number(typed));
  const onGone = useEffectEvent(countTyped);
  // What closes while somebody types doesn't tell the field that they have ended.
  useEffect(() => () => void onGone(), []);
  return (
    <View style={styles.control}>
      <View style={styles.line}>
        <GlyphButton
          icon="remove"
          label="One fewer done"
          disabled={Number(typed ?? qtyDone) <= 0}
          onPress={() => countOn(-1)}
        />
        <CountInput
          accessibilityLabel={`How many done, of ${target}`}
          value={typed ?? String(qtyDone)}
          onChangeText={type}
          onBlur={countTyped}
          returnKeyType="done"
        />
        <Text style={[font.callout, { color: theme.muted }]}>of {target}</Text>
        <GlyphButton icon="add" label="One more done" disabled={qtyDone >= target} onPress={() => countOn(1)} />
      </View>
      <Button label={`All ${target} done`} icon="checkmark" onPress={() => count(target)} />
    </View>
  );
}

const styles = StyleSheet.create({
  control: { gap: space.md },
  line: { flexDirection: "row", alignItems: "center", gap: space.md },
});
