import { format } from "date-fns/format";
import { Pressable, StyleSheet, Text, View } from "react-native";
import { pickTime } from "@/platform/date-dialog";
import { clockOf } from "@/records/time";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { Toggle } from "@/screen-kit/toggle";
import { useAction } from "@/screen-kit/use-action";
import { atClock } from "@/screen-kit/words";

interface TimeRowProps {
  label: string;
  on: boolean;
  onToggle: (on: boolean) => void;
  /** Only its time of day counts. */
  value: Date;
  onChange: (value: Date) => void;
}

/** A time of day that can be left out. */
export function TimeRow({ label, on, onToggle, value, onChange }: TimeRowProps) {
  const theme = useTheme();
  const { run: pick } = useAction(async () => {
    const time = await pickTime(clockOf(value));
    if (time) onChange(atClock(value, time));
  });
  const time = format(value, "h:mm a");
  return (
    <View style={styles.row}>
      <Toggle accessibilityLabel={label} value={on} onValueChange={onToggle} />
      <Text style={[font.body, styles.label, { color: theme.text }]}>{label}</Text>
      {on && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`${label}, ${time}`}
          hitSlop={8}
          onPress={pick}
          style={({ pressed }) => [styles.time, { backgroundColor: pressed ? theme.border : theme.input }]}
        >
          <Text style={[font.body, equalDigits, { color: theme.text }]}>{time.toLowerCase()}</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 36, flexDirection: "row", alignItems: "center", gap: space.md },
  label: { flex: 1 },
  time: { paddingHorizontal: space.md, paddingVertical: space.xs, borderRadius: radius.sm },
});
