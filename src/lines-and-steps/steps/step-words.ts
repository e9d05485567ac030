import type { RouteSuggestion } from "@/records/line-plans";
import { proofWords } from "@/records/status-words";
import { type RouteStep, stepTicked, usesWords } from "@/records/steps";
import type { Instant } from "@/records/time";
import { when } from "@/screen-kit/words";
import { joined } from "@/words/joined";

interface StepPlace {
  /** It is the first of its line that isn't done. */
  isNow: boolean;
  /** The parts that it is only for, where it isn't for the whole line. */
  forParts?: readonly string[];
}

/** "Done by Mei Tanaka · 9:05 am · ACM 3mm · 2 sides · Mind the edges". */
export function stepWords(step: RouteStep, { isNow, forParts = [] }: StepPlace, now: Instant): string {
  const { name, machine, note } = step;
  return joined([
    forParts.length > 0 && `Only ${forParts.join(", ")}`,
    stepTicked(step) ? doneWords(step, now) : waitingWords(step, isNow),
    machine !== name && machine,
    usesWords(step),
    note,
  ]);
}

const doneWords = ({ doneAt, doneBy }: RouteStep, now: Instant): string =>
  `${doneBy ? `Done by ${doneBy}` : "Done"} · ${when(doneAt, now)}`;

function waitingWords({ type, state }: RouteStep, isNow: boolean): string {
  if (type === "print_file") return isNow ? proofWords(state) : "Customer's approval, later";
  if (!isNow) return "To do";
  return type === "artwork" ? "Waiting on artwork" : "Up next";
}

/** "Print (ACM 3mm · 2 sides)". */
export function suggestedWords(step: RouteSuggestion["steps"][number]): string {
  const uses = usesWords(step);
  return uses ? `${step.name} (${uses})` : step.name;
}
