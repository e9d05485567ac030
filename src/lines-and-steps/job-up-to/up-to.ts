import { holdOf } from "@/records/line-holds";
import { isCancelled, type LineItem, lineCode } from "@/records/lines";
import { linePhase, PHASES } from "@/records/status-words";
import { isLiveStep, type RouteStep, stepTicked } from "@/records/steps";
import { joined } from "@/words/joined";

/** A line by its ID and name: "01 Fascia sign". */
export const shownName = ({ name, attributes }: LineItem): string => joined([lineCode(attributes), name], " ");

/** How many steps there are to do, and how many are done. */
export function countSteps(steps?: Record<string, RouteStep[]>): { done: number; total: number } {
  const live = Object.values(steps ?? {})
    .flat()
    .filter(isLiveStep);
  return { done: live.filter(stepTicked).length, total: live.length };
}

/** The phases that the lines are in, in their order. */
export const linesByPhase = (lines: readonly LineItem[]) =>
  PHASES.map((phase) => ({ phase, lines: lines.filter((line) => linePhase(line) === phase.key) })).filter(
    (group) => group.lines.length > 0,
  );

/** "01 Fascia sign: waiting on stock", for each line that is held up. */
export const heldWords = (lines: readonly LineItem[]): string[] =>
  lines.flatMap((line) => {
    const hold = isCancelled(line) ? undefined : holdOf(line);
    return hold ? `${shownName(line)}: ${hold.label.toLowerCase()}` : [];
  });
