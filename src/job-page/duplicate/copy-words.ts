import type { DatesPlan } from "@/records/job-dates";
import { dayAs } from "@/screen-kit/day-words";

export const fullDay = (day: string) => dayAs(day, "EEE d MMM yyyy");

/** Names the date that all others move with, and when it was. */
export function lastTimeWords({ label, day }: NonNullable<DatesPlan["anchor"]>): string {
  const date = /^install/i.test(label) ? label : `the ${label.toLowerCase()} date`;
  return `Last time, ${date} was ${fullDay(day)}. Every date moves with this one.`;
}
