import { didItLand } from "@/app-frame/saving/did-it-land";
import { untilShown } from "@/app-frame/saving/save";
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
  untilShown(
    saving.catch(didItLand("processes:forItems", { itemIds: [itemId] }, ({ [itemId]: steps = [] }) => isThere(steps))),
  );
