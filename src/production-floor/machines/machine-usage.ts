import { isSameDay } from "date-fns/isSameDay";
import { subDays } from "date-fns/subDays";
import type { MachineUsage } from "@/records/machines";
import type { Instant } from "@/records/time";
import { dateAs } from "@/screen-kit/words";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";
import { sum } from "@/words/sum";
import { distinct } from "../floor-words";

/** One material that machines have used on one day. */
export interface UsageThing {
  name: string;
  unit: string;
  qty: number;
  ids: string[];
  /** It is one of the business's own materials. */
  linked: boolean;
  machines: string[];
  jobs: string[];
}

export interface UsageDay {
  key: string;
  label: string;
  ids: string[];
  things: UsageThing[];
}

/** "Today", "Yesterday" or "Monday 3 Mar". */
export function dayWords(at: Instant, now: Instant): string {
  if (isSameDay(at, now)) return "Today";
  return isSameDay(at, subDays(now, 1)) ? "Yesterday" : dateAs(at, "EEEE d MMM");
}

/** A day's label in the middle of a sentence. */
export const dayInSentence = (label: string): string =>
  ["Today", "Yesterday", "Everything"].includes(label) ? label.toLowerCase() : label;

const gathered = <Item>(items: readonly Item[], keyOf: (item: Item) => string): [key: string, items: Item[]][] =>
  distinct(items.map(keyOf)).map((key) => [key, items.filter((item) => keyOf(item) === key)]);

/** What machines have used, by day and material, in the order in which it first comes up. */
export function usageDays(rows: readonly MachineUsage[], now: Instant): UsageDay[] {
  return gathered(rows, ({ at }) => dateAs(at, "yyyy-MM-dd")).map(([key, ofDay]) => ({
    key,
    label: dayWords(ofDay[0]?.at ?? now, now),
    ids: ofDay.map(({ _id }) => _id),
    things: gathered(ofDay, ({ name, unit }) => `${unit} ${name}`).flatMap(([, sameThing]) => thingOf(sameThing)),
  }));
}

function thingOf(rows: MachineUsage[]): UsageThing | [] {
  const [first] = rows;
  if (!first) return [];
  return {
    name: first.name,
    unit: first.unit,
    qty: sum(rows.map(({ qty }) => qty)),
    ids: rows.map(({ _id }) => _id),
    linked: first.linked ?? false,
    machines: distinct(rows.map(({ equipment }) => equipment?.name)),
    jobs: distinct(rows.map(({ project }) => project?.name)),
  };
}

const UNITS: ReadonlyMap<string, string> = new Map([
  ["sqm", "m²"],
  ["lm", "m"],
]);

/** "12.3 m²", "1.2 L". */
export function amountWords(qty: number, unit: string): string {
  if (unit === "ml" && qty >= 1000) return `${(qty / 1000).toFixed(1)} L`;
  return `${inDigits(qty, qty >= 100 ? 0 : 1)} ${UNITS.get(unit) ?? unit}`;
}

const FEW_JOBS = 3;

/** Where a material went: the machines, and the jobs that it was for. */
export function whereUsed({ machines, jobs }: UsageThing): string {
  const more = jobs.length - FEW_JOBS;
  const named = jobs.slice(0, FEW_JOBS).join(", ") + (more > 0 ? ` and ${more} more` : "");
  return joined([machines.join(", "), named || "no job yet"]);
}
