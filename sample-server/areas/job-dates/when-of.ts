import { format } from "date-fns/format";
import { momentAt } from "../../../src/records/time";
import type { StoredJobDate } from "./rows";

/** "Thu 6 Mar, 7:00 am", "about Thu 6 Mar" or "Thu 6 Mar, TBC": what isn't confirmed has no time yet. */
export function whenOf({ day, from, tbc, approx }: StoredJobDate, dayPattern = "EEE d MMM"): string {
  const at = momentAt(day, from ?? "00:00");
  if (tbc) return `${format(at, dayPattern)}, TBC`;
  return `${approx ? "about " : ""}${format(at, from ? `${dayPattern}, h:mm aaa` : dayPattern)}`;
}
