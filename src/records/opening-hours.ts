import { joined } from "@/words/joined";

/** The days of a week, in its order. */
export const DAYS = ["mon", "tue", "wed", "thu", "fri", "sat", "sun"] as const;
export type DayKey = (typeof DAYS)[number];

export const DAY_WORDS = {
  mon: "Mon",
  tue: "Tue",
  wed: "Wed",
  thu: "Thu",
  fri: "Fri",
  sat: "Sat",
  sun: "Sun",
} satisfies Record<DayKey, string>;

/** The same hours on one or several days. */
export interface OpenHours {
  days?: DayKey[];
  /** "07:00" or "7:00". */
  from?: string;
  to?: string;
  /** Written elsewhere, and kept. */
  note?: string;
}

/** "Mon–Fri 07:00–17:00; Sat 08:00–12:00 (ring first)"; nothing without any. */
export const hoursText = (hours: OpenHours[] = []): string | undefined => joined(hours.map(rowText), "; ") || undefined;

const rowText = ({ days = [], from, to, note }: OpenHours): string =>
  joined([daysText(days), joined([from, to], "–"), note && `(${note})`], " ");

/** Three days or more in a row are told by the first and the last. */
function daysText(days: DayKey[]): string {
  const inOrder = DAYS.filter((day) => days.includes(day));
  const words = inOrder.map((day) => DAY_WORDS[day]);
  const isRun = words.length > 2 && DAYS.join().includes(inOrder.join());
  return isRun ? `${words[0]}–${words.at(-1)}` : words.join(", ");
}
