import { refreshReads } from "@/app-frame/reading/query-cache";
import { readNow } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import type { RouteStep } from "@/records/steps";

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
