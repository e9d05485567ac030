/** Some of the blocks that a long list is drawn in: from this one up to, and without, that one. */
export interface Blocks {
  from: number;
  to: number;
}

/** Which blocks touch the stretch between `top` and `bottom`, both counted from the top of the list. */
export function nearBlocks(heights: readonly number[], top: number, bottom: number): Blocks {
  let end = 0;
  const ends = heights.map((height) => (end += height));
  const from = ends.filter((blockEnd) => blockEnd <= top).length;
  const before = heights.filter((height, block) => (ends[block] ?? 0) - height < bottom).length;
  return { from, to: Math.max(from, before) };
}
