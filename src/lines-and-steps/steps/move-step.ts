import { saveAtOnce } from "@/app-frame/save-at-once";
import { showAlert } from "@/platform/alert";
import type { RouteStep } from "@/records/steps";
import { sayError } from "@/screen-kit/dialogs";
import { shownOnSteps } from "./shown-on-steps";
import { stepOrderProblem } from "./step-order";

/**
 * Moves a line's step one place earlier (-1) or later. It shows at once, so quick moves all count. An order that is sound
 * stays so; one that isn't may be changed freely.
 *
 * @param steps All of the line's, in their order.
 */
export function moveStep(itemId: string, steps: readonly RouteStep[], step: RouteStep, by: -1 | 1): void {
  const others = steps.filter((other) => other !== step);
  const place = steps.indexOf(step) + by;
  const order = [...others.slice(0, place), step, ...others.slice(place)];
  const problem = stepOrderProblem(order);
  if (problem && !stepOrderProblem(steps)) {
    showAlert("Can't move it there", problem);
    return;
  }
  const positions = new Map(order.map(({ _id }, index) => [_id, steps[index]?.position]));
  const shows = shownOnSteps((one) => ({ ...one, position: positions.get(one._id) ?? one.position }));
  const stepIds = order.map(({ _id }) => _id);
  saveAtOnce("processes:reorderSteps", { itemId, stepIds }, { of: itemId, shows: [shows] }).catch(sayError);
}
