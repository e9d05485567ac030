/*
 * Turns the working of a price into what the screen says of it: the look of its source, the past
 * lines to show and the words of each. `pastLinesShown` picks the lines, and `pastLineWords` words
 * one of them, with `pastPrice` choosing its price. No state is kept.
 */
import type { IconName } from "@/platform/icon-name";
import type { PastLine, PriceWorking } from "@/records/price-working";
import { dayAs } from "@/screen-kit/days/day-words";
import type { Tone } from "@/screen-kit/theme-tokens";
import { money } from "@/screen-kit/words";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";

/** How each source of a price looks. */
export const SOURCE_LOOKS: Record<PriceWorking["source"], { icon?: IconName; tone: Tone }> = {
  history: { icon: "time-outline", tone: "warning" },
  material: { icon: "layers-outline", tone: "success" },
  product: { icon: "cube-outline", tone: "primary" },
  rate_card: { icon: "pricetag-outline", tone: "info" },
  none: { tone: "neutral" },
};

/** "$1,200", but "$1,234.50". */
export const price = (amount: number): string => money(amount, Math.round(amount * 100) % 100 !== 0);

const FOLDED = 4;

/** The past lines that show, folded or not, and the words for those that don't. */
export function pastLinesShown({ pastLines, morePastLines = 0 }: PriceWorking, isFolded: boolean) {
  // Folding hides every line that doesn't count, even when fewer than four do: 3 counted and 1
  // other show 3.
  const shown = isFolded ? pastLines.filter(({ counted }) => counted).slice(0, FOLDED) : pastLines;
  const hidden = pastLines.length - shown.length;
  const like = (count: number) => `${count} more like ${count === 1 ? "it" : "them"}`;
  // Never both at once: lines that weren't sent are mentioned only when none of those sent is
  // hidden.
  return {
    shown,
    unfold: hidden > 0 ? `Show ${like(hidden)}` : undefined,
    unsent: !hidden && morePastLines > 0 ? `and ${like(morePastLines)}` : undefined,
  };
}

/** What a past line says of itself; `perSqm` when prices are compared by the square metre. */
export function pastLineWords(line: PastLine, perSqm: boolean) {
  // A job's name takes the title and moves the company to the subtitle; without one the company is
  // the title and isn't said twice.
  const { jobNumber, jobName, company, description, width_mm, height_mm, quantity, counted } = line;
  return {
    title: joined([jobNumber, jobName || company], " ") || "A past quote",
    subtitle: joined([!!jobName && company, description]),
    meta: joined([
      dayAs(line.date, "d MMM yyyy"),
      !!width_mm && !!height_mm && `${inDigits(width_mm)} × ${inDigits(height_mm)}`,
      quantity > 1 && `${inDigits(quantity)} of them`,
      !counted && "not counted",
    ]),
    price: pastPrice(line, perSqm),
  };
}

function pastPrice({ perSqm, each }: PastLine, bySqm: boolean): string | undefined {
  // Falls through to the price of one when none by the square metre is known. A price of 0 is
  // still shown.
  if (bySqm && perSqm != null) return `${price(perSqm)}/m²`;
  return each == null ? undefined : `${price(each)} each`;
}
