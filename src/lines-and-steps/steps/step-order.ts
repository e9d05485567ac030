import { isProof, type RouteStep, shortStep } from "@/records/steps";

type OrderedStep = Pick<RouteStep, "type" | "name" | "artwork">;

/**
 * What is wrong with an order of steps, in words; nothing when it is sound. The artwork comes first, then the proof, then
 * everything that is made from them.
 */
export function stepOrderProblem(steps: readonly OrderedStep[]): string | undefined {
  let hasProof = false;
  let fromArtwork: OrderedStep | undefined;
  for (const step of steps) {
    if (step.type === "artwork") {
      if (hasProof)
        return "The Artwork step goes before the Print file step: the proof is made from the customer's artwork.";
      if (fromArtwork)
        return `The Artwork step stays in front of ${shortStep(fromArtwork.name)}, so it waits for the customer's artwork.`;
    } else if (isProof(step)) {
      if (fromArtwork)
        return `The Print file step stays in front of ${shortStep(fromArtwork.name)}, so it waits for the customer's yes to the proof.`;
      hasProof = true;
    } else if (step.artwork) fromArtwork ??= step;
  }
  return undefined;
}
