import type { PartRef } from "@/records/entities";
import { orderLines } from "@/records/line-order";
import { isCancelled, type LineItem } from "@/records/lines";
import type { RouteStep } from "@/records/steps";

/** A line or part that has a row of its own on the sheet. */
export interface SheetLine {
  /** A part may be known by its name alone. */
  item: PartRef & Pick<LineItem, "attributes">;
  isPart: boolean;
}

/** What is made step by step. */
export interface MadeLine {
  line: SheetLine;
  steps: RouteStep[];
}

/** The lines and parts of a job that have steps, each line followed by its parts; and the lines that have none yet. */
export function sheetLines(
  lines: readonly LineItem[],
  parts: Record<string, PartRef[]>,
  steps: Record<string, RouteStep[]>,
) {
  const made: MadeLine[] = [];
  const withoutSteps: LineItem[] = [];
  for (const line of orderLines(lines.filter((one) => !isCancelled(one)))) {
    const items = [line, ...(parts[line._id] ?? [])].filter(({ _id }) => steps[_id]?.length);
    if (!items.length) withoutSteps.push(line);
    for (const item of items) made.push({ line: { item, isPart: item !== line }, steps: steps[item._id] ?? [] });
  }
  return { made, withoutSteps };
}
