/*
 * Marks steps as finished and counts pieces on them, each call inside one visit.change. Finishing
 * goes through tick first and then spends material for the steps that tick returns, so the reply
 * speaks of those and not of all that were asked for.
 */
import type { routesCalls } from "../../../src/server-calls/routes";
import { counted } from "../../../src/words/counted";
import type { Answers } from "../../engine/answers";
import { processes } from "../processes/tables";
import { spendAsPlanned } from "../usage/spend";
import { countPieces } from "./pieces-made";
import { steps } from "./tables";
import { tick } from "./ticks";

/** Pieces and steps done, as the floor counts them. What a finished step was to use is noted as used. */
export const floorStepCalls = {
  "routes:finishSteps": ({ stepIds }, visit) => {
    const all = stepIds.map((id) => visit.get(steps, id));
    const [first] = all;
    // An empty list gets a reply of the usual shape, and no change is recorded.
    if (!first) return { done: 0, used: [], before: [], ask: [] };
    const { name } = visit.get(processes, first.processId);
    const summary = `Finished ${all.length === 1 ? name : counted(all.length, "step")}`;
    return visit.change({ entityId: first.itemId, summary, kind: "steps" }, (records) => {
      const done = tick(records, visit, stepIds, true);
      const uses = done.map((step) => ({ stepId: step._id, ...spendAsPlanned(records, visit, step) }));
      // before holds the earlier count of each step, with 0 where none was kept, and ask the ids
      // of steps whose spending came back with a question.
      return {
        done: done.length,
        used: uses.flatMap(({ used }) => used),
        before: done.map(({ _id: stepId, qtyDone = 0 }) => ({ stepId, qty: qtyDone })),
        ask: uses.flatMap(({ ask, stepId }) => (ask ? stepId : [])),
      };
    });
  },

  "routes:progress": ({ stepId, qty: typed }, visit) => {
    // A missing or negative number counts as 0, so -3 clears the count.
    const qty = Math.max(0, typed ?? 0);
    const { itemId, processId } = visit.get(steps, stepId);
    const { name } = visit.get(processes, processId);
    return visit.change({ entityId: itemId, summary: `Counted ${qty} done at ${name}`, kind: "steps" }, (records) =>
      countPieces(records, visit, stepId, qty),
    );
  },
} satisfies Partial<Answers<typeof routesCalls>>;
