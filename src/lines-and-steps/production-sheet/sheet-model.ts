import { inStepOrder, isLiveStep, type RouteStep, stepTicked } from "@/records/steps";

/** One kind of step, over all lines. */
export interface SheetColumn {
  key: string;
  label: string;
  /** The kind of the step that it was made for. */
  type: string;
  done: number;
  total: number;
}

export interface SheetRow<Line> {
  line: Line;
  /** The steps in each column, by its key. */
  cells: Map<string, RouteStep[]>;
  done: number;
  total: number;
}

/** Columns of a lower level stand further left. */
const STEP_KIND_RANK: Record<string, number> = {
  design: 0,
  artwork: 1,
  print_file: 2,
  approval: 2,
  production: 3,
  bought_in: 3,
  delivery: 4,
  install: 5,
};
const levelOf = ({ type }: SheetColumn) => STEP_KIND_RANK[type] ?? 3;

/** The kinds whose boxes need no look each. */
const tickAllKinds: ReadonlySet<string> = new Set(["production", "bought_in", "delivery", "install"]);

/** Whether the boxes that are left in a column can be ticked all at once. */
export const canTickAll = ({ type, done, total }: SheetColumn): boolean => tickAllKinds.has(type) && done < total;

/** The lines and parts as rows, and a column for each kind of step, in the order in which the work is done. */
export function productionSheet<Line>(items: readonly { line: Line; steps: readonly RouteStep[] }[]) {
  const columns = new Map<string, SheetColumn>();
  /** Columns of one level that some line goes through one after the other. */
  const follows = new Map<string, Set<string>>();

  const rows = items.map(({ line, steps }): SheetRow<Line> => {
    const cells = new Map<string, RouteStep[]>();
    const onSheet = inStepOrder(steps.filter((step) => step.column && isLiveStep(step)));
    let before: SheetColumn | undefined;
    for (const step of onSheet) {
      const { key = "", label = "" } = step.column ?? {};
      const column = columns.get(key) ?? { key, label, type: step.type || "production", done: 0, total: 0 };
      columns.set(key, column);
      column.total += 1;
      if (stepTicked(step)) column.done += 1;
      cells.set(key, [...(cells.get(key) ?? []), step]);
      if (before && before !== column && levelOf(before) === levelOf(column))
        follows.set(key, new Set(follows.get(key)).add(before.key));
      before = column;
    }
    return { line, cells, done: onSheet.filter(stepTicked).length, total: onSheet.length };
  });
  return { columns: inOrder([...columns.values()], follows), rows };
}

/** By level, and within one in the order that the lines tell; where they contradict each other, the first seen first. */
function inOrder(columns: SheetColumn[], follows: Map<string, Set<string>>): SheetColumn[] {
  const left = [...columns];
  const ordered: SheetColumn[] = [];
  while (left.length) {
    const lowest = Math.min(...left.map(levelOf));
    const level = left.filter((column) => levelOf(column) === lowest);
    const isFree = ({ key }: SheetColumn) =>
      !level.some((other) => other.key !== key && follows.get(key)?.has(other.key));
    const next = (level.find(isFree) ?? level[0]) as SheetColumn;
    ordered.push(next);
    left.splice(left.indexOf(next), 1);
  }
  return ordered;
}

/** Who ticked a box: "Tom Bright" and "tom.bright@…" are TB, "Tom" is To. */
export function initialsOf(name = ""): string {
  const words = name
    .replace(/\s*\([^()]*\)\s*$/, "")
    .replace(/@.*$/, "")
    .split(/[\s._-]+/)
    .filter(Boolean);
  const [first = "", ...others] = words;
  const last = others.at(-1);
  return first.charAt(0).toUpperCase() + (last ? last.charAt(0).toUpperCase() : first.charAt(1));
}
