import type { LineMade } from "@/records/line-plans";
import type { RouteStep } from "@/records/steps";
import { joined } from "@/words/joined";

/** The steps in the order in which the line is made, then those that its making doesn't name. */
export function inMadeOrder(steps: readonly RouteStep[], made?: LineMade | null): RouteStep[] {
  const named = (made?.steps ?? []).flatMap(({ stepId }) => steps.find(({ _id }) => _id === stepId) ?? []);
  return [...named, ...steps.filter((step) => !named.includes(step))];
}

/** What the line is made of, a line of words for each piece. */
export function piecesWords({ pieces, eachIn }: LineMade): string[] {
  const told = pieces.map(({ name, size, material, boughtIn }) =>
    joined([pieces.length > 1 && name, size, !eachIn && material, boughtIn && "bought in"]),
  );
  return [...told, eachIn ? `Each in ${eachIn}` : ""].filter(Boolean);
}
