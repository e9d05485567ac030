import { addDays } from "date-fns/addDays";
import { format } from "date-fns/format";
import { isWeekend } from "date-fns/isWeekend";
import { parseISO } from "date-fns/parseISO";
import { type Day, dayOf } from "../../src/records/time";

/** The day so many days after another. */
export const later = (day: Day, days: number): Day => dayOf(addDays(parseISO(day), days));

/** The public holidays that fall on the same day each year. */
const HOLIDAYS: Record<string, string> = {
  "01-01": "New Year's Day",
  "01-26": "Australia Day",
  "04-25": "Anzac Day",
  "12-25": "Christmas Day",
  "12-26": "Boxing Day",
};

/** Why nobody works on a day: "a Saturday", "Anzac Day". */
function dayOff(day: Day): string | undefined {
  const date = parseISO(day);
  return HOLIDAYS[day.slice(5)] ?? (isWeekend(date) ? `a ${format(date, "EEEE")}` : undefined);
}

/** Advice on a day that nobody works on: the next working day, or for what has to be there in time the one before. */
export function adviceOn(day: Day, before = false): { message: string; suggest: Day } | undefined {
  const why = dayOff(day);
  if (!why) return undefined;
  let other = day;
  while (dayOff(other)) other = later(other, before ? -1 : 1);
  const words = (date: Day, pattern: string) => format(parseISO(date), pattern);
  return { message: `${words(day, "d MMMM")} is ${why}. ${words(other, "EEEE d MMMM")} instead?`, suggest: other };
}
