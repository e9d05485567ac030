import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import { parseISO } from "date-fns/parseISO";
import type { InstallDay, InstallDayKind } from "@/records/install-days";
import { type Day, type Instant, isDay } from "@/records/time";
import { dayWords, linesOnIt, timeWords } from "@/screen-kit/days/day-words";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";
import type { InstallDayParams } from "./open-install-day";

export function sheetTitle({ title, n, only }: InstallDayParams, kind: InstallDayKind): string {
  if (title) return title;
  if (n) return only ? "Install day" : `Install day ${n}`;
  return kind === "bump_out" ? "New bump out" : "New install day";
}

type Question = [title: string, message: string, action: string];

/** What is asked when a day moves and its job has others; nothing when it stays or is the only one. */
export function moveOthersQuestion(from: string | undefined, to: Day, others: string[]): Question | undefined {
  const shift = isDay(from) ? differenceInCalendarDays(parseISO(to), parseISO(from)) : 0;
  if (!shift || !others.length) return undefined;
  const [they, their, action] =
    others.length > 1 ? ["They move", "their", "Move them all"] : ["It moves", "its", "Move both"];
  const days = counted(Math.abs(shift), "day");
  return [
    `Move ${others.join(others.length > 2 ? ", " : " and ")} as well?`,
    `${they} ${days} ${shift > 0 ? "later" : "earlier"} too, keeping ${their} hours. Choose Cancel to move only this one.`,
    action,
  ];
}

/** What is asked before a day comes off its job, from the job's days as they are. */
export function takeOffQuestion(title: string, id: string, days: InstallDay[], now?: Instant): Question {
  const lines = days.find((day) => day.id === id)?.count ?? 0;
  const next = fallbackOf(id, days);
  const goTo = next
    ? `the install date (${joined([dayWords(next.day, false, now), timeWords(next)], ", ")})`
    : "no day";
  return [
    `Take ${title.toLowerCase()} off the job?`,
    lines > 0 ? `${linesOnIt(lines)} go back to ${goTo}.` : "Nothing is on it yet.",
    "Take it off",
  ];
}

/** The day that the lines go back to when theirs is taken off: an install sooner than a bump out. */
function fallbackOf(id: string, days: InstallDay[]): InstallDay | undefined {
  const others = days.filter((day) => day.id !== id);
  return others.find(({ kind }) => kind !== "bump_out") ?? others[0];
}
