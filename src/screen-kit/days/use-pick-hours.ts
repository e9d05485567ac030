import type { HourRange } from "@/records/time";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { HOURS } from "@/screen-kit/words";

/** Asks for a stretch of the day in whole hours. Answers null when the user backs out on the way. */
export function usePickHours() {
  const choose = useChooser();
  return async (title: string): Promise<HourRange | null> => {
    const from = await choose({ title, search: false, options: HOURS });
    if (from === null) return null;
    const to = await choose({ title: "Until", search: false, options: HOURS.filter(({ key }) => key !== from) });
    return to === null ? null : { from: Number(from), to: Number(to) };
  };
}
