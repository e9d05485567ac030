import { didItLand } from "@/app-frame/did-it-land";
import { refreshReads } from "@/app-frame/query-cache";
import { rpc } from "@/app-frame/server-client";
import { readNow } from "@/app-frame/use-rpc";
import type { RouteSuggestion } from "@/records/line-plans";
import { unnamed } from "@/records/steps";

/** Gives a line the suggested steps in place of its own. */
export async function applySuggestion(
  itemId: string,
  { steps, past }: Pick<RouteSuggestion, "steps" | "past">,
): Promise<void> {
  const pastFrom = past && { lineId: past.lineId, times: past.times };
  const wanted = steps.map(({ processId, materials, sided }) => ({ processId, materials: unnamed(materials), sided }));
  await rpc("mutation", "routes:set", { itemId, steps: wanted, pastFrom })
    .catch(didItLand(() => hasSteps(itemId, wanted)))
    .finally(refreshReads);
}

/** Whether a line has all of these. */
async function hasSteps(itemId: string, wanted: readonly { processId: string }[]): Promise<boolean> {
  const items = await readNow("processes:forItems", { itemIds: [itemId] });
  return wanted.every((step) => items[itemId]?.some(({ processId }) => processId === step.processId));
}
