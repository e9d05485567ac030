import { pickDay } from "@/platform/date-dialog";
import type { Day } from "@/records/time";
import { Button } from "@/screen-kit/button";
import { useAction } from "@/screen-kit/use-action";
import { dayAs } from "./day-words";

interface DayButtonProps {
  day: Day;
  onChange: (day: Day) => void;
  /** The last day that may be picked. */
  latest?: Day;
}

/** Shows a day in full; a tap opens the calendar to pick another. */
export function DayButton({ day, onChange, latest }: DayButtonProps) {
  const { run } = useAction(async () => {
    const picked = await pickDay(day, latest);
    if (picked) onChange(picked);
  });
  const words = dayAs(day, "EEEE d MMMM yyyy");
  return <Button label={words} icon="calendar-outline" kind="secondary" onPress={run} />;
}
