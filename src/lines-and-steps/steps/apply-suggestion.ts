import { save } from "@/app-frame/saving/save";
import type { RouteSuggestion } from "@/records/line-plans";
import { type RouteStep, unnamed } from "@/records/steps";
import { giveSteps } from "./save-steps";

/** Gives a line the suggested steps in place of its own, which are those that the user has seen. */
export async function applySuggestion(
  itemId: string,
  { steps, past }: Pick<RouteSuggestion, "steps" | "past">,
  own?: readonly RouteStep[],
): Promise<void> {
  const pastFrom = past && { lineId: past.lineId, times: past.times };
  const wanted = steps.map(({ processId, materials, sided }) => ({ processId, materials: unnamed(materials), sided }));
  const processIds = steps.map(({ processId }) => processId);
  const send = () => save("routes:set", { itemId, steps: wanted, pastFrom });
  await giveSteps(itemId, processIds, { own, send });
}
