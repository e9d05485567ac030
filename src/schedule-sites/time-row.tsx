/*
 * Joins a switch to a pill that shows a time and opens the time dialog when pressed. The parent
 * owns both values: the row reports changes and keeps none itself.
 */
import { pickTime } from "@/platform/date-dialog";
import { clockOf } from "@/records/time";
import { ToggleLine } from "@/screen-kit/toggle-line";
import { useAction } from "@/screen-kit/use-action";
import { atClock, dateAs } from "@/screen-kit/words";
import { ValuePill } from "./value-pill";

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
  const { run: pick } = useAction(async () => {
    const time = await pickTime(clockOf(value));
    // A dialog closed without a choice gives no time and changes nothing. Otherwise the picked
    // clock time is put on the day that value already has.
    if (time) onChange(atClock(value, time));
  });
  // The label for screen readers keeps "7:00 AM", while the pill shows "7:00 am".
  const time = dateAs(value, "h:mm a");
  return (
    <ToggleLine label={label} on={on} onChange={onToggle}>
      {on && <ValuePill value={time.toLowerCase()} accessibilityLabel={`${label}, ${time}`} onPress={pick} />}
    </ToggleLine>
  );
}
