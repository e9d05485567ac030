import { readNow } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { untilShown } from "@/app-frame/saving/save";
import type { RouteStep } from "@/records/steps";
import { checkAsSeen } from "@/screen-kit/saving/as-seen";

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

/** Before a line gets other steps: one that somebody has just added would go with those that the user has seen. */
export const checkNoneAdded = (itemId: string, seen: readonly RouteStep[] = []): Promise<void> =>
  checkAsSeen(
    readNow("processes:forItems", { itemIds: [itemId] }),
    ({ [itemId]: steps = [] }) => steps.every(({ _id }) => seen.some((step) => step._id === _id)),
    "This line has got a new step meanwhile. Look at it first.",
  );
