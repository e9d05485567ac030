import { type RouteStep, stepTicked } from "@/records/steps";
import type { Instant } from "@/records/time";
import type { Palette } from "@/screen-kit/theme-tokens";
import { dayTime } from "@/screen-kit/words";
import { inDigits } from "@/words/counted";

/** What the customer has said to a proof, under its box. */
const PROOF_WORDS: Record<string, { color: keyof Palette; words: string }> = {
  changes: { color: "danger", words: "Changes" },
  with_customer: { color: "warning", words: "With them" },
};

interface BoxLook {
  border: keyof Palette;
  /** How many pieces are done: "3/12". */
  count?: string;
  /** Under a box that isn't ticked. */
  under?: string;
  /** How far the step is, as a screen reader says it. */
  said: string;
}

/** @param pieces How many the step is for. */
export function boxLook(step: RouteStep, pieces: number, now: Instant): BoxLook {
  const { type, state = "", doneAt, doneBy, qtyDone = 0 } = step;
  if (stepTicked(step))
    return { border: "success", said: `ticked${doneBy ? ` by ${doneBy}` : ""}, ${dayTime(doneAt, now)}` };
  const proof = type === "print_file" ? PROOF_WORDS[state] : undefined;
  if (proof) return { border: proof.color, under: proof.words, said: `proof ${proof.words.toLowerCase()}` };
  if (qtyDone > 0)
    return {
      border: "primary",
      count: `${inDigits(qtyDone)}/${inDigits(pieces)}`,
      said: `${inDigits(qtyDone)} of ${inDigits(pieces)} done`,
    };
  return { border: "faint", said: "not done" };
}
