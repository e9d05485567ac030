import { addDays } from "date-fns/addDays";
import { startOfWeek } from "date-fns/startOfWeek";
import type { Instant } from "@/records/time";
import { dateAs } from "@/screen-kit/words";
import { nextFullHour } from "../calendar-event/open-event";

/** The two weeks that the calendar shows, from the midnight of a Monday; the last moment isn't in them. */
export interface Fortnight {
  from: Instant;
  to: Instant;
}

/** The fortnight that begins with the week of a moment. */
export function fortnightOf(moment: Instant | Date): Fortnight {
  const monday = startOfWeek(moment, { weekStartsOn: 1 });
  return { from: monday.getTime(), to: addDays(monday, 14).getTime() };
}

export const weeksLater = ({ from }: Fortnight, weeks: number): Fortnight => fortnightOf(addDays(from, 7 * weeks));

export const isIn = ({ from, to }: Fortnight, moment: Instant): boolean => moment >= from && moment < to;

/** "3 Mar – 16 Mar". */
export const fortnightWords = ({ from }: Fortnight): string =>
  `${dateAs(from, "d MMM")} – ${dateAs(addDays(from, 13), "d MMM")}`;

/** When an event starts that is added from here: soon, or in other weeks on their first morning. */
export const newEventStart = (fortnight: Fortnight, now: Instant): Instant =>
  isIn(fortnight, now) ? nextFullHour(now) : new Date(fortnight.from).setHours(9);
