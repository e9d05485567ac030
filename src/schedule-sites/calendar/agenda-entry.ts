import { type Day, type Instant, isClockTime, isDay, momentAt } from "@/records/time";
import type { Todo } from "@/records/todos";
import type { Tone } from "@/screen-kit/theme-tokens";
import { clock } from "@/screen-kit/words";

/** One row of the calendar, whatever it comes from. */
export interface AgendaEntry {
  /** No other row has it. */
  key: string;
  /** Its day, and its place within the day. */
  at: Instant;
  title: string;
  time?: string;
  subtitle?: string;
  /** An address to drive to. */
  where?: string;
  pill?: { label: string; color?: string; tone?: Tone };
  onPress?: () => void;
  /** Set on to-dos, which have a row of their own. */
  todo?: Todo;
}

/** A record with the moment that places it. */
export type Placed<Dated> = Dated & Pick<AgendaEntry, "at">;

/** When a day starts by its record, or nothing when that names no moment. */
export function startOf(day?: string, from?: string): Instant | undefined {
  if (!isDay(day) || (from && !isClockTime(from))) return undefined;
  return momentAt(day, isClockTime(from) ? from : "00:00").getTime();
}

/** "7:00 am – 3:00 pm", "7:00 am", or "All day" without a start. */
export function hoursWords({ day, from, to }: { day: Day; from?: string; to?: string }): string {
  const words = [from, to].flatMap((time) => (isClockTime(time) ? clock(momentAt(day, time)) : []));
  return isClockTime(from) ? words.join(" – ") : "All day";
}
