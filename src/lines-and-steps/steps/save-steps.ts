import { refreshReads } from "@/app-frame/reading/query-cache";
import { readNow } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import type { RouteStep } from "@/records/steps";
import { lookAgain } from "@/screen-kit/saving/as-seen";

/** Behind a change to steps that failed: most likely the screen shows old ones, so everything is read again. */
export const readAgain = (error: unknown): never => {
  void refreshReads();
  throw error;
};

/** Ends a save of a line's steps: where the answer got lost, the steps themselves tell whether it `isThere`. */
export const saveSteps = (
  itemId: string,
  saving: Promise<unknown>,
  isThere: (steps: readonly RouteStep[]) => boolean,
): Promise<unknown> =>
  saving
    .catch(didItLand("processes:forItems", { itemIds: [itemId] }, ({ [itemId]: steps = [] }) => isThere(steps)))
    .catch(readAgain);

/**
 * Gives a line steps of these processes in place of its own, as the user has seen them. One that somebody has just added
 * would go with those, so the user is told of it first.
 */
export async function giveSteps(
  itemId: string,
  processIds: readonly string[],
  { own = [], send }: { own?: readonly RouteStep[]; send: () => Promise<unknown> },
): Promise<void> {
  const areThere = (steps: readonly RouteStep[]) =>
    processIds.every((processId) => steps.some((step) => step.processId === processId));
  const { [itemId]: now = [] } = await readNow("processes:forItems", { itemIds: [itemId] });
  if (now.every(({ _id }) => own.some((step) => step._id === _id))) await saveSteps(itemId, send(), areThere);
  // An earlier try may have come through without an answer.
  else if (areThere(now)) await refreshReads();
  else await lookAgain("This line has got a new step meanwhile. Look at it first.");
}
