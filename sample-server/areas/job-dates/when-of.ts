import { format } from "date-fns/format";
import { parseISO } from "date-fns/parseISO";
import { momentAt } from "../../../src/records/time";
import { typeOf } from "./date-types";
import type { StoredJobDate } from "./rows";

/** "Thu 6 Mar, 7:00 am", "about Thu 6 Mar" or "Thu 6 Mar, TBC": what isn't confirmed has no time yet. */
export function whenOf({ day, from, tbc, approx }: StoredJobDate, dayPattern = "EEE d MMM"): string {
  const at = momentAt(day, from ?? "00:00");
  if (tbc) return `${format(at, dayPattern)}, TBC`;
  return `${approx ? "about " : ""}${format(at, from ? `${dayPattern}, h:mm aaa` : dayPattern)}`;
}

type SomeDate = Omit<StoredJobDate, "_id" | "jobId">;

export const dayWords = ({ day, tbc }: SomeDate) => `${format(parseISO(day), "EEE d MMM")}${tbc ? ", TBC" : ""}`;

/** "Install on Thu 6 Mar". */
export const wordsOf = (date: SomeDate) => `${typeOf(date).label} on ${dayWords(date)}`;
