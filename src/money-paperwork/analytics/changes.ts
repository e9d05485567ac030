import { isNumber } from "@/records/attributes";
import { counted } from "@/records/counted";

/** How a figure stands to the one that it is set beside. */
export interface ChangeMark {
  words: string;
  /** Null when both are the same. */
  up: boolean | null;
  better: boolean | null;
}

type Figure = number | null | undefined;

const signed = (change: number, unit: string): string => `${change < 0 ? "−" : "+"}${Math.abs(change)}${unit}`;

/** "+12%" or "no change"; nothing without anything to set it beside. */
export function changeWords(now: number, before: Figure): string | undefined {
  if (!isNumber(before) || before <= 0) return undefined;
  const percent = Math.round(((now - before) / before) * 100);
  return percent ? signed(percent, "%") : "no change";
}

export function changeOf(
  now: Figure,
  before: Figure,
  words: string | undefined,
  lowerIsBetter = false,
): ChangeMark | undefined {
  if (!words || !isNumber(now) || !isNumber(before)) return undefined;
  const up = now === before ? null : now > before;
  return { words, up, better: up === null ? null : up !== lowerIsBetter };
}

/** Between two percentages. */
export function pointsWords(now: Figure, before: Figure): string | undefined {
  if (!isNumber(now) || !isNumber(before)) return undefined;
  return now === before ? "no change" : signed(now - before, " pts");
}

/** Between two lengths of time. */
export function quickerWords(now: Figure, before: Figure): string | undefined {
  if (!isNumber(now) || !isNumber(before)) return undefined;
  if (now === before) return "no change";
  return `${counted(Math.abs(now - before), "day")} ${now < before ? "quicker" : "slower"}`;
}
