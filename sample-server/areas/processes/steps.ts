import { pieces } from "../../../src/records/lines";
import { sheetColumnOf } from "../../../src/records/processes";
import type { RouteStep } from "../../../src/records/steps";
import type { processesCalls } from "../../../src/server-calls/processes";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { materialTypes } from "../material-types/tables";
import { nameOf } from "../orgs/staff";
import { type StepWithProcess, stepsOf } from "../routes/line-steps";
import { steps } from "../routes/tables";
import { processes } from "./tables";

/** The steps of lines and parts. */
export const stepCalls = {
  "processes:forItems": ({ itemIds }, visit) => {
    const items = itemIds.flatMap((id) => visit.see(entities, id) ?? []);
    return Object.fromEntries(
      items.map((item) => [item._id, stepsOf(item._id, visit).map((step) => asRouteStep(step, item, visit))]),
    );
  },

  "processes:setStepDone": ({ stepId, done }, visit) => {
    const { itemId, processId } = visit.get(steps, stepId);
    const { name } = visit.get(processes, processId);
    const about = { entityId: itemId, summary: `${done ? "Ticked" : "Unticked"} ${name}`, kind: "steps" } as const;
    visit.change(about, ({ patch }) =>
      patch(
        steps,
        stepId,
        done ? { doneAt: visit.now, doneBy: visit.staff._id } : { doneAt: undefined, doneBy: undefined },
      ),
    );
  },
} satisfies Partial<Answers<typeof processesCalls>>;

function asRouteStep({ step, process }: StepWithProcess, item: StoredEntity, visit: Visit): RouteStep {
  const { itemId, doneBy, materials, dayId, from, to, ...kept } = step;
  return {
    ...kept,
    name: process.name,
    type: process.type,
    artwork: process.artwork,
    column: sheetColumnOf(process),
    doneBy: doneBy && nameOf(doneBy, visit),
    materials: materials.map((used) => ({ ...used, name: visit.see(materialTypes, used.material_type_id)?.name })),
    pieces: pieces(item),
  };
}
