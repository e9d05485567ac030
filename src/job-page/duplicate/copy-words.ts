import type { DatesPlan } from "@/records/job-dates";
import { fullDay } from "@/screen-kit/days/day-words";

/** Names the date that all others move with, and when it was. */
export function lastTimeWords({ label, day }: NonNullable<DatesPlan["anchor"]>): string {
  const words = label?.toLowerCase() ?? "main";
  const date = words.startsWith("install") ? label : `the ${words} date`;
  return `Last time, ${date} was ${fullDay(day)}. Every date moves with this one.`;
}
