/*
 * A card for picking the day of a date, marking it as not confirmed and setting its hours. The
 * form belongs to the parent: each control passes on only the fields that it changes.
 */
import type { JobDateKind } from "@/records/job-dates";
import { HoursRows } from "@/schedule-sites/hours-rows";
import { Card } from "@/screen-kit/card";
import { DayButton } from "@/screen-kit/days/day-button";
import { Hint } from "@/screen-kit/hint";
import { TbcSwitch } from "@/screen-kit/jobs/tbc-switch";
import type { JobDateParams } from "../open-date";
import type { DateForm } from "./date-form";
import { linesThatMove } from "./date-sheet-words";

interface WhenItIsProps {
  params: JobDateParams;
  form: DateForm;
  set: (changes: Partial<DateForm>) => void;
  kind: JobDateKind;
  /**
   * Only decides whether the switch is there. The hours go by form.tbc, even when there is no
   * switch.
   */
  mayBeTbc?: boolean;
}

/** The day, and its hours once it is confirmed. */
export function WhenItIs({ params, form, set, kind, mayBeTbc }: WhenItIsProps) {
  // Doubles as the condition for the hint below, which is left out when there are no words.
  const moving = linesThatMove(params, form, kind);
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
      {!form.tbc && <HoursRows day={form.day} hours={form} onChange={set} />}
      {moving && <Hint>{moving}</Hint>}
    </Card>
  );
}
