import { format } from "date-fns/format";
import { Pressable, StyleSheet, Text } from "react-native";
import { pickTime } from "@/platform/date-dialog";
import { clockOf } from "@/records/time";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { ToggleLine } from "@/screen-kit/toggle-line";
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
    <ToggleLine label={label} on={on} onChange={onToggle}>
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
    </ToggleLine>
  );
}

const styles = StyleSheet.create({
  time: { paddingHorizontal: space.md, paddingVertical: space.xs, borderRadius: radius.sm },
});
