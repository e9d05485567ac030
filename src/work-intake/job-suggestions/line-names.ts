import type { ProductLines } from "@/records/job-suggestions";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";

const GROUPS_SHOWN = 4;

/** "Fascia", "Fascia, Lightbox and Banner", "Fascia, Lightbox and 3 more". */
function namesInShort(names: readonly string[]): string {
  const isLong = names.length > 3;
  const first = names.slice(0, isLong ? 2 : -1);
  const last = isLong ? `${names.length - 2} more` : names.at(-1);
  return joined([first.join(", "), last], " and ");
}

/** The products of a suggestion with their lines, and how many lines stand with the products that aren't shown. */
export function productGroups(groups: readonly ProductLines[]) {
  const left = groups.slice(GROUPS_SHOWN).flatMap(({ names = [] }) => names).length;
  return {
    shown: groups.slice(0, GROUPS_SHOWN).map(({ product, names = [] }) => ({
      product,
      count: counted(names.length, "line"),
      names: namesInShort(names),
    })),
    left: left ? counted(left, "line") : undefined,
  };
}

/** The first few of a list, and how many are left out. */
export const firstOf = <Item>(items: readonly Item[], most: number) => ({
  shown: items.slice(0, most),
  left: Math.max(0, items.length - most),
});
