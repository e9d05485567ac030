/** Some of the blocks that a long list is drawn in: from this one up to, and without, that one. */
export interface Blocks {
  from: number;
  to: number;
}

/**
 * Which blocks touch the stretch between `top` and `bottom`, both counted from the top of the list. A list that lies
 * beyond it keeps the block that comes into sight first.
 */
export function nearBlocks(heights: readonly number[], top: number, bottom: number): Blocks {
  const last = Math.max(0, heights.length - 1);
  let end = 0;
  const ends = heights.map((height) => (end += height));
  const from = ends.findIndex((blockEnd) => blockEnd > top);
  const to = ends.findIndex((blockEnd) => blockEnd >= bottom);
  const first = from < 0 ? last : from;
  return { from: first, to: Math.max(first, to < 0 ? last : to) + 1 };
}
