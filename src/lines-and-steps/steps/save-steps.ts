import { nothingIfRefused } from "@/app-frame/api-error";
import { didItLand } from "@/app-frame/did-it-land";
import { refreshReads } from "@/app-frame/query-cache";
import { readNow } from "@/app-frame/use-rpc";
import type { RouteStep } from "@/records/steps";
import { lookAgain } from "@/screen-kit/look-again";

/**
 * Ends a save of a line's steps: once the reads show what has become of them. Where the answer got lost, the steps
 * themselves tell whether it `isThere`.
 */
export const saveSteps = (
  itemId: string,
  saving: Promise<unknown>,
  isThere: (steps: readonly RouteStep[]) => boolean,
): Promise<unknown> =>
  saving
    .catch(didItLand(async () => isThere((await readNow("processes:forItems", { itemIds: [itemId] }))[itemId] ?? [])))
    .finally(refreshReads);

/** Before a line without steps is given some: those that somebody has put on it meanwhile would be replaced. */
export async function refuseWithSteps(itemId: string): Promise<void> {
  const steps = await readNow("processes:forItems", { itemIds: [itemId] }).catch(nothingIfRefused);
  if (steps?.[itemId]?.length) await lookAgain("The line has got steps meanwhile. Look at them first.");
}
