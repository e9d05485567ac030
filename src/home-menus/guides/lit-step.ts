import type { GuideStep, WalkBeat } from "@/records/guides";

/** Steps light up a moment before their second comes. */
const EARLY = 0.05;

/** The step that the film is at; nothing before the first. */
export const stepAt = (steps: readonly GuideStep[], seconds: number | undefined): string | undefined =>
  seconds === undefined ? undefined : steps.findLast(({ at }) => typeof at === "number" && at - EARLY <= seconds)?.id;

/** The first picture of a step; nothing when it has none. */
export function beatOf(beats: readonly WalkBeat[], step: string | undefined): number | undefined {
  const index = step ? beats.findIndex((beat) => beat.step === step) : -1;
  return index < 0 ? undefined : index;
}
