import { readNow } from "@/app-frame/reading/use-rpc";
import { saveAtOnce } from "@/app-frame/saving/save-at-once";
import { sentBackSince } from "@/artwork-files/line-artwork/proofs/answer-proof";
import { type RouteStep, stepTicked } from "@/records/steps";
import { checkAsSeen } from "@/screen-kit/saving/as-seen";
import { shownOnSteps } from "./shown-on-steps";

/** Who ticked a step, until the server names them. */
export const YOU = "You";

/** Shows these steps as ticked, or as not done, wherever they are shown. */
function shownTicked(stepIds: readonly string[], done: boolean) {
  // All pieces count as done with a tick, and none without it.
  const mark = done
    ? { doneAt: Date.now(), doneBy: YOU }
    : { doneAt: undefined, doneBy: undefined, qtyDone: undefined };
  return shownOnSteps((step) =>
    !stepIds.includes(step._id) || stepTicked(step) === done ? step : { ...step, ...mark },
  );
}

/** Ticks a step done, or takes the tick back. It shows at once wherever the step does. */
export function tickStep(stepId: string, done: boolean): Promise<unknown> {
  return saveAtOnce("processes:setStepDone", { stepId, done }, { of: stepId, shows: [shownTicked([stepId], done)] });
}

/**
 * Ticks a print file: the customer has approved it. Where that crosses with their own wish for changes, the wrong sign
 * would be printed.
 */
export async function tickApproved(itemId: string, { _id: stepId, state }: RouteStep): Promise<unknown> {
  await checkAsSeen(
    readNow("processes:forItems", { itemIds: [itemId] }),
    (steps) => state === "changes" || steps[itemId]?.find(({ _id }) => _id === stepId)?.state !== "changes",
    sentBackSince(),
  );
  return tickStep(stepId, true);
}

/**
 * Ticks steps done as the floor does, which also takes what they used out of stock. Answers those whose material somebody
 * should tell.
 */
export async function finishSteps(stepIds: string[]): Promise<string[]> {
  const finished = await saveAtOnce(
    "routes:finishSteps",
    { stepIds },
    { of: stepIds.join(), inLineWith: "processes:setStepDone", shows: [shownTicked(stepIds, true)] },
  );
  return finished?.ask ?? [];
}
