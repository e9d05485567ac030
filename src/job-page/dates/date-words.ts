import type { JobDate, JobDateType } from "@/records/job-dates";
import type { Instant } from "@/records/time";
import { dayWords, timeWords } from "@/screen-kit/days/day-words";
import { firstName } from "@/screen-kit/words";
import { joined } from "@/words/joined";

/** "Install · Thu 6 Mar, 7 am – 3 pm". What isn't confirmed yet has no times. */
export function dateTitle(date: JobDate, now: Instant): string {
  const day = dayWords(date.day, false, now);
  if (date.tbc) return `${date.name} · ${day}, TBC`;
  const times = timeWords(date);
  return `${date.name} · ${date.approx ? "about " : ""}${day}${times ? `, ${times}` : ""}`;
}

/** What else there is to know about a date. */
export function dateSubtitle({ alsoDue, people = [], note, nudge }: JobDate): string | undefined {
  const names = people.map(({ name }) => firstName(name)).join(", ");
  return joined([alsoDue && "Also the due date", names, note, nudge?.message]) || undefined;
}

/** What can be added, in few words: "Install, bump out, pickup". */
export const offeredWords = (types: JobDateType[]): string =>
  types
    .filter(({ offered }) => offered)
    .slice(0, 6)
    .map(({ label }, index) => (index ? label.toLowerCase() : label))
    .join(", ");
