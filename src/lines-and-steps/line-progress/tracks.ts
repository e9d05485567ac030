import { num } from "@/records/attributes";
import type { Phase } from "@/records/status-words";
import { inStepOrder, isLiveStep, type RouteStep, shortStep, stepTicked } from "@/records/steps";
import { inDigits } from "@/words/counted";

/** A part of a line with its own steps. */
export interface PartSteps {
  id: string;
  name: string;
  steps: RouteStep[];
}

/** A line's steps as they are made: those for the whole line, then each part's, then what follows them all. */
interface LineTracks {
  leading: RouteStep[];
  parts: PartSteps[];
  trailing: RouteStep[];
}

/** The steps that may come before a line is split into its parts. */
const LEADING_TYPES = ["design", "artwork", "print_file"];

const liveSteps = (steps: readonly RouteStep[]) => inStepOrder(steps.filter(isLiveStep));

export function tracksOf(steps: readonly RouteStep[], parts: readonly PartSteps[]): LineTracks {
  const own = liveSteps(steps);
  const taking = parts.map((part) => ({ ...part, steps: liveSteps(part.steps) })).filter((part) => part.steps.length);
  if (!taking.length) return { leading: [], parts: [], trailing: own };
  const first = own.findIndex(({ type = "" }) => !LEADING_TYPES.includes(type));
  const split = first < 0 ? own.length : first;
  return { leading: own.slice(0, split), parts: taking, trailing: own.slice(split) };
}

export const allSteps = ({ leading, parts, trailing }: LineTracks): RouteStep[] => [
  ...leading,
  ...parts.flatMap(({ steps }) => steps),
  ...trailing,
];

/** The steps that are up next; each part has one of its own. What follows the parts waits for them all. */
export function nowOf({ leading, parts, trailing }: LineTracks): RouteStep[] {
  const firstOpen = (steps: RouteStep[]) => steps.find((step) => !stepTicked(step)) ?? [];
  const now = [leading, ...parts.map(({ steps }) => steps)].flatMap(firstOpen);
  return now.length ? now : [firstOpen(trailing)].flat();
}

/** The phases that say more than the next step does. */
const TELLING_PHASES = [
  "artwork",
  "print_file",
  "to_check",
  "with_customer",
  "changes",
  "cancelled",
  "installed",
  "delivered",
  "done",
  "nothing",
];

/** Where a line is up to: "Waiting for approval", "Next: Print on Latex", "Cut · 3 of 10 done". */
export function progressWords(phase: Phase | undefined, now: readonly RouteStep[], quantity: number): string {
  const names = [...new Set(now.map(({ name }) => shortStep(name)))];
  if (phase && TELLING_PHASES.includes(phase.key))
    return phase.key === "changes" && names[0] ? `${phase.label} · ${names[0]}` : phase.label;
  if (!names.length) return phase?.label ?? "All done";
  const counted = now.length === 1 && num(now[0]?.qtyDone);
  return counted ? `${names[0]} · ${inDigits(counted)} of ${inDigits(quantity)} done` : `Next: ${names.join(", ")}`;
}

/** The phases in which a line waits for somebody outside. */
export const isWarning = (phase?: Phase): boolean =>
  phase !== undefined && ["artwork", "with_customer", "changes"].includes(phase.key);

/** How full the bar is, in percent; a line that waits always shows a sliver. */
export function barFill(done: number, total: number, phase?: Phase): number {
  if (!total) return 0;
  return Math.max(Math.round((done / total) * 100), isWarning(phase) ? 12 : 0);
}

/** The step that one tap can finish; a line with steps on its parts has none. */
export function nextStepOf(steps: readonly RouteStep[], parts: readonly PartSteps[] = []): RouteStep | undefined {
  if (parts.some((part) => part.steps.some(({ archived }) => !archived))) return undefined;
  return liveSteps(steps).find((step) => !stepTicked(step));
}
