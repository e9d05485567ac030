import { saveAtOnce } from "@/app-frame/save-at-once";
import { shownIn } from "@/app-frame/shown-changes";
import { isStepDone, type RouteStep } from "@/records/steps";

/** Ticks a step done, or takes the tick back. It shows at once wherever the step does. */
export function tickStep(stepId: string, done: boolean): Promise<unknown> {
  const mark = done ? { doneAt: Date.now(), doneBy: "You" } : { doneAt: undefined, doneBy: undefined };
  const ticked = (step: RouteStep) => (step._id !== stepId || isStepDone(step) === done ? step : { ...step, ...mark });
  const shows = shownIn("processes:forItems", (steps) =>
    Object.fromEntries(Object.entries(steps).map(([itemId, own]) => [itemId, own.map(ticked)])),
  );
  return saveAtOnce("processes:setStepDone", { stepId, done }, { of: stepId, shows: [shows] });
}
