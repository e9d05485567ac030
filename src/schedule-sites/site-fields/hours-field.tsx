import { StyleSheet, Text, View } from "react-native";
import { DAY_WORDS, DAYS, type DayKey, type OpenHours } from "@/records/opening-hours";
import { Card } from "@/screen-kit/card";
import { Chip } from "@/screen-kit/chip";
import { fieldBox, Labelled } from "@/screen-kit/labelled";
import { RemoveButton } from "@/screen-kit/saving/remove-button";
import { TextAction } from "@/screen-kit/text-action";
import { TextBox } from "@/screen-kit/text-box";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { clockTyped } from "./clock-typed";

interface HoursFieldProps {
  label: string;
  value: OpenHours[];
  onChange: (hours: OpenHours[]) => void;
}

const NEW_HOURS: OpenHours = { days: ["mon", "tue", "wed", "thu", "fri"], from: "07:00", to: "17:00" };

/** On which days something is open, or shut, and from when to when. */
export function HoursField({ label, value, onChange }: HoursFieldProps) {
  return (
    <Labelled label={label}>
      {value.map((hours, index) => (
        <HoursCard
          // biome-ignore lint/suspicious/noArrayIndexKey: two rows may be the same, and only their place tells them apart
          key={index}
          hours={hours}
          onChange={(changes) => onChange(value.toSpliced(index, 1, { ...hours, ...changes }))}
          onRemove={() => onChange(value.toSpliced(index, 1))}
        />
      ))}
      <View style={styles.add}>
        <TextAction label="+ Add hours" onPress={() => onChange([...value, NEW_HOURS])} />
      </View>
    </Labelled>
  );
}

interface HoursCardProps {
  hours: OpenHours;
  onChange: (changes: OpenHours) => void;
  onRemove: () => void;
}

function HoursCard({ hours, onChange, onRemove }: HoursCardProps) {
  const { muted } = useTheme();
  const { days = [], from = "", to = "" } = hours;
  return (
    <Card style={styles.card}>
      <View style={styles.days}>
        {DAYS.map((day) => (
          <Chip
            key={day}
            label={DAY_WORDS[day]}
            on={days.includes(day)}
            narrow
            onPress={() => onChange({ days: withTapped(day, days) })}
          />
        ))}
      </View>
      <View style={styles.times}>
        <TimeBox label="From" value={from} onChange={(time) => onChange({ from: time })} />
        <Text style={[font.callout, { color: muted }]}>to</Text>
        <TimeBox label="To" value={to} onChange={(time) => onChange({ to: time })} />
        <View style={styles.remove}>
          <RemoveButton label="Take these hours off" danger onPress={onRemove} />
        </View>
      </View>
    </Card>
  );
}

/** A new day takes its place in the week. */
const withTapped = (tapped: DayKey, days: DayKey[]) =>
  days.includes(tapped)
    ? days.filter((day) => day !== tapped)
    : DAYS.filter((day) => day === tapped || days.includes(day));

const TimeBox = ({ label, value, onChange }: { label: string; value: string; onChange: (time: string) => void }) => (
  <TextBox
    accessibilityLabel={label}
    placeholder="07:00"
    keyboardType="numbers-and-punctuation"
    value={value}
    onChangeText={(typed) => onChange(clockTyped(typed))}
    style={styles.time}
  />
);

const styles = StyleSheet.create({
  card: { padding: space.md, gap: space.md },
  days: { flexDirection: "row", gap: space.xs },
  times: { flexDirection: "row", alignItems: "center", gap: space.sm },
  time: { ...fieldBox, ...equalDigits, width: 84, paddingHorizontal: space.sm, fontSize: 16, textAlign: "center" },
  remove: { flex: 1, alignItems: "flex-end", paddingRight: space.xs },
  add: { flexDirection: "row", paddingHorizontal: space.xs, paddingVertical: space.xs },
});
