import { Text } from "react-native";
import type { JobDateKind } from "@/records/job-dates";
import { clockOf, momentAt } from "@/records/time";
import { TimeRow } from "@/schedule-sites/time-row";
import { Card } from "@/screen-kit/card";
import { DayButton } from "@/screen-kit/day-button";
import { font, useTheme } from "@/screen-kit/theme";
import type { JobDateParams } from "../open-date";
import { TbcSwitch } from "../tbc-switch";
import { type DateForm, finishIsTooEarly, type OptionalTime } from "./date-form";
import { linesThatMove } from "./date-sheet-words";

interface WhenItIsProps {
  params: JobDateParams;
  form: DateForm;
  set: (changes: Partial<DateForm>) => void;
  kind: JobDateKind;
  mayBeTbc?: boolean;
}

/** The day, and its hours once it is confirmed. */
export function WhenItIs({ params, form, set, kind, mayBeTbc }: WhenItIsProps) {
  const { danger, muted } = useTheme();
  const moving = linesThatMove(params, form, kind);
  const timeRow = (label: string, { on, time }: OptionalTime, change: (next: OptionalTime) => void) => (
    <TimeRow
      label={label}
      on={on}
      onToggle={(next) => change({ on: next, time })}
      value={momentAt(form.day, time)}
      onChange={(moment) => change({ on, time: clockOf(moment) })}
    />
  );
  return (
    <Card>
      <DayButton day={form.day} onChange={(day) => set({ day })} />
      {mayBeTbc && (
        <TbcSwitch
          on={form.tbc}
          onChange={(tbc) => set({ tbc })}
          note="Shows all day on the calendar and to the crew, so they know it's coming."
        />
      )}
      {!form.tbc && timeRow("Start time", form.from, (from) => set({ from }))}
      {!form.tbc && form.from.on && timeRow("Finish time", form.to, (to) => set({ to }))}
      {!form.tbc && finishIsTooEarly(form) && (
        <Text style={[font.subhead, { color: danger }]}>The finish needs to be after the start.</Text>
      )}
      {moving && <Text style={[font.subhead, { color: muted }]}>{moving}</Text>}
    </Card>
  );
}
