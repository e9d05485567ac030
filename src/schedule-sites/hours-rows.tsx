import { Text } from "react-native";
import { clockOf, type Day, momentAt } from "@/records/time";
import { Announced } from "@/screen-kit/announced";
import { type DayHours, finishIsTooEarly, type OptionalTime } from "@/screen-kit/days/day-hours";
import { font, useTheme } from "@/screen-kit/theme";
import { TimeRow } from "./time-row";

interface HoursRowsProps {
  day: Day;
  hours: DayHours;
  onChange: (change: Partial<DayHours>) => void;
}

/** When a day starts, and then when it finishes; either can be left out. */
export function HoursRows({ day, hours, onChange }: HoursRowsProps) {
  const { danger } = useTheme();
  const timeRow = (label: string, { on, time }: OptionalTime, change: (next: OptionalTime) => void) => (
    <TimeRow
      label={label}
      on={on}
      onToggle={(next) => change({ on: next, time })}
      value={momentAt(day, time)}
      onChange={(moment) => change({ on, time: clockOf(moment) })}
    />
  );
  return (
    <>
      {timeRow("Start time", hours.from, (from) => onChange({ from }))}
      {hours.from.on && timeRow("Finish time", hours.to, (to) => onChange({ to }))}
      {finishIsTooEarly(hours) && (
        <Announced>
          <Text style={[font.subhead, { color: danger }]}>The finish needs to be after the start.</Text>
        </Announced>
      )}
    </>
  );
}
