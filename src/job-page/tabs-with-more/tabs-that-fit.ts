import { space } from "@/screen-kit/theme-tokens";

/** What the row keeps free: between tabs, at each of its sides, and for the chevron of the More button. */
export const GAP = space.xl;
export const SIDE = space.lg + space.xs;
const CHEVRON = 20;

interface Measured {
  row: number;
  /** Of each tab as it is when selected, in their order. */
  tabs: number[];
  /** Of the word "More". */
  more: number;
}

/** How many tabs stand in the row, from the first; the others go behind the More button. */
export function tabsThatFit({ row, tabs, more }: Measured, selected: number): number {
  const available = row - 2 * SIDE;
  const widthWith = (count: number, button: number) =>
    tabs.slice(0, count).reduce((width, tab) => width + GAP + tab, button);
  if (widthWith(tabs.length, -GAP) <= available) return tabs.length;

  let count = 0;
  while (count < tabs.length && widthWith(count + 1, more + CHEVRON) <= available) count += 1;
  // A selected tab that is hidden lends the button its name, which may be longer.
  const button = Math.max(more, tabs[selected] ?? 0) + CHEVRON;
  if (selected >= count) while (count > 0 && widthWith(count, button) > available) count -= 1;
  return count;
}
