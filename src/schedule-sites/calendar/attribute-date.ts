import { startOfDay } from "date-fns/startOfDay";
import { jobDateHere } from "@/records/kept-days";
import { type Day, momentAt } from "@/records/time";
import { clock, namesNoTime, toDate } from "@/screen-kit/words";
import type { AgendaEntry } from "./agenda-entry";

/** Reads a date that a job bears itself. One without a time stands first on its day, wherever the phone is. */
export function attributeDate(value: unknown): Pick<AgendaEntry, "at" | "time"> | undefined {
  const date = toDate(value);
  if (!date) return undefined;
  const [day, rest] = date.toISOString().split("T");
  if (rest === "00:00:00.000Z") return { at: momentAt(day as Day, "00:00").getTime() };
  const here = new Date(jobDateHere(date.getTime()));
  return namesNoTime(here) ? { at: startOfDay(here).getTime() } : { at: here.getTime(), time: clock(here) };
}
