import { answerOnServer, shownIn } from "@/app-frame/reading/shown-changes";
import { readNow } from "@/app-frame/reading/use-rpc";
import { saveAtOnce } from "@/app-frame/saving/save-at-once";
import { showAlert } from "@/platform/alert";
import { plannedMove } from "@/records/planned-move";
import { inStepOrder, type RouteStep } from "@/records/steps";
import { sayError } from "@/screen-kit/dialogs";
import { stepOrderProblem } from "./step-order";

const idOf = ({ _id }: RouteStep) => _id;

/**
 * Moves a line's step one place earlier (-1) or later. It shows at once, so quick moves all count. An order that is sound
 * stays so; one that isn't may be changed freely.
 *
 * @param steps All of the line's, in their order.
 */
export function moveStep(itemId: string, steps: readonly RouteStep[], step: RouteStep, by: -1 | 1): void {
  const move = plannedMove(steps.map(idOf), step._id, steps.indexOf(step) + by);
  const problem = stepOrderProblem(move(steps, idOf));
  if (problem && !stepOrderProblem(steps)) {
    showAlert("Can't move it there", problem);
    return;
  }

  /** The places stay, and each goes to the step that stands there now. */
  const placed = (own: RouteStep[]): RouteStep[] => {
    const order = inStepOrder(own);
    const places = new Map(move(order, idOf).map(({ _id }, index) => [_id, order[index]?.position]));
    return own.map((one) => ({ ...one, position: places.get(one._id) ?? one.position }));
  };
  const shows = [
    shownIn("processes:forItems", (steps) => {
      const own = steps[itemId];
      return own ? { ...steps, [itemId]: placed(own) } : steps;
    }),
    // The steps are drawn in the order in which the line is made.
    shownIn("lines:made", (made) => made && { ...made, steps: move(made.steps, ({ stepId }) => stepId) }),
  ];
  const args = async () => {
    const asked = { itemIds: [itemId] };
    const moved = inStepOrder((await readNow("processes:forItems", asked))[itemId] ?? []);
    // What it was to pass may stand in front of the artwork by now.
    const problem = stepOrderProblem(moved);
    const before = answerOnServer("processes:forItems", asked)?.[itemId] ?? [];
    if (problem && !stepOrderProblem(inStepOrder(before))) throw new Error(problem);
    return { itemId, stepIds: moved.map(idOf) };
  };
  saveAtOnce("processes:reorderSteps", args, { of: itemId, shows }).catch(sayError);
}
