import { isCancelled, type LineItem, lineNumber } from "@/records/lines";
import { money } from "@/screen-kit/words";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";
import { sum } from "@/words/sum";

/** What the lines come to, without the cancelled ones. */
export const totalOf = (lines: readonly LineItem[]): number =>
  sum(lines.filter((line) => !isCancelled(line)).map(({ attributes }) => lineNumber(attributes?.line_total) ?? 0));

const unitsOf = (lines: readonly LineItem[]): number =>
  sum(lines.filter((line) => !isCancelled(line)).map(({ attributes }) => lineNumber(attributes?.quantity) ?? 1));

interface MoneyWords {
  seesTotals: boolean;
  addsGst: boolean;
}

/** "6 lines · 14 units · $12,480.00 before GST". */
export const totalsWords = (lines: readonly LineItem[], { seesTotals, addsGst }: MoneyWords): string =>
  joined([
    counted(lines.length, "line"),
    counted(unitsOf(lines), "unit"),
    seesTotals && money(totalOf(lines), true) + (addsGst ? " before GST" : ""),
  ]);
