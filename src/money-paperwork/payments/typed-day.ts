import { endOfDay } from "date-fns/endOfDay";
import { subDays } from "date-fns/subDays";
import type { Instant } from "@/records/time";

const SEPARATOR = String.raw`\s*[/.\-\s]\s*`;
const TYPED = new RegExp(String.raw`^\s*(\d{1,2})${SEPARATOR}(\d{1,2})${SEPARATOR}(\d{4}|\d{2})\s*$`);

/** Noon of a day that is typed as day, month and year: "14/10/2026", "14.10.26". Nothing when there is no such day. */
export function readDay(text: string): Instant | undefined {
  const [, ...parts] = TYPED.exec(text) ?? [];
  const [day = 0, month = 0, typedYear = 0] = parts.map(Number);
  const year = parts[2]?.length === 2 ? 2000 + typedYear : typedYear;
  const noon = new Date(year, month - 1, day, 12);
  const isReal = noon.getFullYear() === year && noon.getMonth() === month - 1 && noon.getDate() === day;
  return isReal && year >= 100 ? noon.getTime() : undefined;
}

export type PaidOn = "today" | "yesterday" | "other";

/** When the money came in. Fails with words for the user. */
export function paidAt(on: PaidOn, typed: string, now: Instant): Instant {
  if (on === "today") return now;
  const at = on === "yesterday" ? subDays(now, 1).setHours(12, 0, 0, 0) : readDay(typed);
  if (at === undefined) throw new Error("That day doesn't read as a date. Type it as day/month/year, like 14/10/2026.");
  if (at > endOfDay(now).getTime()) throw new Error("That day hasn't come yet. Put the day the money came in.");
  return at;
}
