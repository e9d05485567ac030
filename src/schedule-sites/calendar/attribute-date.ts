import { type Day, momentAt } from "@/records/time";
import { clock, toDate } from "@/screen-kit/words";
import type { AgendaEntry } from "./agenda-entry";

const MIDNIGHT = "12:00 am";

/** Reads a date that a job bears itself. One without a time stands first on its day, wherever the phone is. */
export function attributeDate(value: unknown): Pick<AgendaEntry, "at" | "time"> | undefined {
  const date = toDate(value);
  if (!date) return undefined;
  const [day, rest] = date.toISOString().split("T");
  if (rest === "00:00:00.000Z") return { at: momentAt(day as Day, "00:00").getTime() };
  const time = clock(date);
  return { at: date.getTime(), ...(time !== MIDNIGHT && { time }) };
}
