import { useState } from "react";
import { StyleSheet, Text, TextInput, View } from "react-native";
import type { QueueEntry } from "@/records/floor";
import { Button } from "@/screen-kit/button";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { RoundButton } from "../../round-button";
import type { Floor } from "../use-floor";

interface CountControlProps {
  entry: QueueEntry;
  floor: Pick<Floor, "count" | "countOn">;
}

/** Counts the pieces that are done: one by one, typed, or all. */
export function CountControl({ entry, floor }: CountControlProps) {
  const theme = useTheme();
  const [typed, type] = useState<string>();
  const { qtyDone, target } = entry;
  const count = (done: number) => {
    type(undefined);
    floor.count(entry, done);
  };
  const countOn = (by: 1 | -1) => {
    type(undefined);
    floor.countOn(entry, by);
  };
  return (
    <View style={styles.control}>
      <View style={styles.line}>
        <RoundButton icon="remove" label="One fewer done" disabled={qtyDone <= 0} onPress={() => countOn(-1)} />
        <TextInput
          accessibilityLabel={`How many done, of ${target}`}
          value={typed ?? String(qtyDone)}
          onChangeText={(text) => type(text.replace(/\D/g, ""))}
          onBlur={() => typed !== undefined && count(Number(typed))}
          inputMode="numeric"
          returnKeyType="done"
          selectTextOnFocus
          style={[
            styles.input,
            equalDigits,
            {
              color: theme.text,
              borderColor: theme.border,
              backgroundColor: theme.card,
              outlineColor: theme.primary,
            },
          ]}
        />
        <Text style={[font.callout, { color: theme.muted }]}>of {target}</Text>
        <RoundButton icon="add" label="One more done" disabled={qtyDone >= target} onPress={() => countOn(1)} />
      </View>
      <Button label={`All ${target} done`} icon="checkmark" onPress={() => count(target)} />
    </View>
  );
}

const styles = StyleSheet.create({
  control: { gap: space.md },
  line: { flexDirection: "row", alignItems: "center", gap: space.md },
  input: {
    width: 76,
    minHeight: 48,
    fontSize: 18,
    fontWeight: "700",
    textAlign: "center",
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.md,
  },
});
