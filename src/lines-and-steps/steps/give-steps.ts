import { unlessSaved } from "@/app-frame/api-error";
import { save } from "@/app-frame/save";
import { readNow } from "@/app-frame/use-rpc";
import type { StepSuggestion } from "@/records/line-plans";
import { unnamed } from "@/records/steps";

/** Gives a line these steps in place of its own; `pastFrom` tells of the earlier line that was made like this. */
export async function giveSteps(
  itemId: string,
  steps: StepSuggestion["steps"],
  pastFrom?: { lineId: string; times: number },
): Promise<void> {
  const wanted = steps.map(({ processId, materials, sided }) => ({ processId, materials: unnamed(materials), sided }));
  await save("routes:set", { itemId, steps: wanted, pastFrom }).catch(unlessSaved(() => hasSteps(itemId, wanted)));
}

/** Whether a line has all of these. */
async function hasSteps(itemId: string, wanted: readonly { processId: string }[]): Promise<boolean> {
  const items = await readNow("processes:forItems", { itemIds: [itemId] });
  return wanted.every((step) => items[itemId]?.some(({ processId }) => processId === step.processId));
}
