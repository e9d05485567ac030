import type { PageSlot, PagesHint, PagesOrder } from "../../../src/records/artwork-pages";
import { upTo } from "../../../src/records/artwork-pages";

/** What the pages of a line's files can be for. */
export interface PagedLine {
  /** The ids of its parts. */
  parts: string[];
  /** Both sides are printed. */
  double: boolean;
  quantity: number;
}

interface Layout {
  key: string;
  label: string;
  slots: PageSlot[];
}

/** The page of each front and of its back, for so many pieces. */
export const frontsAndBacks = (
  pieces: number,
  order: PagesOrder,
  backFirst = false,
): { page: number; back: number }[] =>
  upTo(pieces).map((piece) => {
    const [one, other] = order === "front_back" ? [piece * 2 - 1, piece * 2] : [piece, pieces + piece];
    return backFirst ? { page: other, back: one } : { page: one, back: other };
  });

/** The pages as the fronts and backs of a line's parts, or of the line itself. */
export const sidedSlots = ({ parts }: Pick<PagedLine, "parts">, order: PagesOrder, backFirst = false): PageSlot[] =>
  frontsAndBacks(parts.length || 1, order, backFirst)
    .flatMap(({ page, back }, index): PageSlot[] => {
      const part = parts[index];
      return [
        { page, part, side: "a" },
        { page: back, part, side: "b" },
      ];
    })
    .sort((one, other) => one.page - other.page);

/** The ways in which so many pages fit a line, the likeliest first. */
export function layoutsFor(pages: number, line: PagedLine): Layout[] {
  const { parts, double, quantity } = line;
  const layouts: Layout[] = [];
  if (double && pages === 2 * (parts.length || 1)) {
    const inTurn = parts.length ? "Each part: front, then back" : "Front, then back";
    layouts.push({ key: "front_back", label: inTurn, slots: sidedSlots(line, "front_back") });
    if (parts.length > 1) {
      const slots = sidedSlots(line, "fronts_then_backs");
      layouts.push({ key: "fronts_then_backs", label: "All the fronts, then all the backs", slots });
    }
  }
  if (!double && pages === parts.length)
    layouts.push({
      key: "parts",
      label: "A part each, in their order",
      slots: parts.map((part, index) => ({ page: index + 1, part })),
    });
  if (!double && !parts.length) {
    const whole = { key: "whole", label: "All for the whole line", slots: upTo(pages).map((page) => ({ page })) };
    const copies = { key: "copies", label: "A copy each", slots: upTo(pages).map((page) => ({ page, copy: page })) };
    layouts.push(...(pages === quantity ? [copies, whole] : [whole]));
  }
  return layouts;
}

/** What somebody has to say about a file's pages, if they don't fit the line by themselves. */
export function hintFor(
  pages: number,
  { parts, double }: PagedLine,
): Omit<PagesHint, "fileId" | "fileName"> | undefined {
  const sides = double ? 2 : 1;
  if (pages < 2 || pages === sides * (parts.length || 1)) return undefined;
  if (!parts.length) return { kind: "make_parts", pages, parts: 0, doubleSided: pages % 2 === 0 };
  return { kind: "mismatch", pages, parts: parts.length, doubleSided: pages === 2 * parts.length };
}
