import { clock, dateAs, toDate } from "@/screen-kit/words";

/** "Mon 2 Mar 2026, 4:20 pm". */
export function sentWords(sentAt: unknown): string {
  const date = toDate(sentAt);
  return date ? `${dateAs(date, "EEE d MMM yyyy")}, ${clock(date)}` : "";
}
