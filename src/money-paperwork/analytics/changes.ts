import { isNumber } from "@/records/attributes";
import { counted, inDigits } from "@/words/counted";

/** How a figure stands to the one that it is set beside. */
export interface ChangeMark {
  words: string;
  /** Null when both are the same. */
  up: boolean | null;
  better: boolean | null;
}

type Figure = number | null | undefined;

const NO_CHANGE = "no change";

function signed(change: number, unit: string): string {
  const size = inDigits(Math.abs(change));
  return size === "0" ? NO_CHANGE : `${change < 0 ? "−" : "+"}${size}${unit}`;
}

/** "+12%" or "no change"; nothing without anything to set it beside. */
export function changeWords(now: number, before: Figure): string | undefined {
  if (!isNumber(before) || before <= 0) return undefined;
  return signed(Math.round(((now - before) / before) * 100), "%");
}

export function changeOf(
  now: Figure,
  before: Figure,
  words: string | undefined,
  lowerIsBetter = false,
): ChangeMark | undefined {
  if (!words || !isNumber(now) || !isNumber(before)) return undefined;
  const up = inDigits(now - before) === "0" ? null : now > before;
  return { words, up, better: up === null ? null : up !== lowerIsBetter };
}

/** Between two percentages. */
export function pointsWords(now: Figure, before: Figure): string | undefined {
  if (!isNumber(now) || !isNumber(before)) return undefined;
  return signed(now - before, " pts");
}

/** Between two lengths of time. */
export function quickerWords(now: Figure, before: Figure): string | undefined {
  if (!isNumber(now) || !isNumber(before)) return undefined;
  const days = Math.abs(now - before);
  if (inDigits(days) === "0") return NO_CHANGE;
  return `${counted(days, "day")} ${now < before ? "quicker" : "slower"}`;
}
