import { saveAtOnce } from "@/app-frame/save-at-once";
import { isStepDone } from "@/records/steps";
import { shownOnSteps } from "./shown-on-steps";

/** Ticks a step done, or takes the tick back. It shows at once wherever the step does. */
export function tickStep(stepId: string, done: boolean): Promise<unknown> {
  const mark = done ? { doneAt: Date.now(), doneBy: "You" } : { doneAt: undefined, doneBy: undefined };
  const shows = shownOnSteps((step) =>
    step._id !== stepId || isStepDone(step) === done ? step : { ...step, ...mark },
  );
  return saveAtOnce("processes:setStepDone", { stepId, done }, { of: stepId, shows: [shows] });
}
