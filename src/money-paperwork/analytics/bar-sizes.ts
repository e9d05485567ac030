/** How high the plot is, and how much of that the highest bar takes. */
export const PLOT = 140;
const HIGHEST = 136;
const LETTER = 7;

export interface ChartBar {
  key: string;
  label: string;
  /** The label in full. */
  title: string;
  value: number;
  /** What it is set beside. */
  before?: number;
}

/** Heights in points, for what stands in one chart. */
export function barHeights(bars: readonly ChartBar[]) {
  const top = Math.max(1, ...bars.flatMap(({ value, before = 0 }) => [value, before]));
  const mark = (value: number) => (value / top) * HIGHEST;
  return { bar: (value: number) => (value > 0 ? Math.max(2, mark(value)) : 0), mark };
}

/** Every how manyeth label has room to be written, from the first one on. */
export function labelStep(bars: readonly Pick<ChartBar, "label">[], width: number): number {
  const longest = Math.max(1, ...bars.map(({ label }) => label.length));
  return width ? Math.max(1, Math.ceil((longest * LETTER + 6) / (width / bars.length))) : 1;
}
