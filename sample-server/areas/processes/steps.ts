/*
 * Reads the steps of lines and parts and changes them for the app. Adding, changing, removing and
 * reordering go through `editSteps`, each handing it a function that turns the old list of steps
 * into the new one. Ticking goes through `visit.change` instead, because stock is spent or put
 * back along with it. Adding and removing also share the item's `takenOff` choice: taking a gate
 * step off notes its type there, and adding a step of that type clears it.
 */
import { isGateType, sheetColumnOf } from "../../../src/records/processes";
import type { RouteStep } from "../../../src/records/steps";
import type { processesCalls } from "../../../src/server-calls/processes";
import type { Answers } from "../../engine/answers";
import { filled } from "../../engine/filled";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { materialNames, type NameOfMaterial } from "../material-types/names";
import { nameOf } from "../orgs/staff";
import { choicesOn, setChoices } from "../routes/choices";
import { editSteps, placeOfGate } from "../routes/edit-steps";
import { machineOf } from "../routes/floor-pieces";
import { followPrint } from "../routes/line-material";
import { everyStepOf, type StepWithProcess } from "../routes/line-steps";
import { steps } from "../routes/tables";
import { piecesThrough, tick } from "../routes/ticks";
import { putBack, spendAsPlanned } from "../usage/spend";
import { asProcess } from "./catalogue";
import { processes } from "./tables";

/** The steps of lines and parts. */
export const stepCalls = {
  "processes:forItems": ({ itemIds }, visit) => {
    const nameOfMaterial = materialNames(visit);
    // An id for which `visit.see` gives nothing is dropped here, so the answer simply has no entry
    // for it.
    const items = itemIds.flatMap((id) => visit.see(entities, id) ?? []);
    return Object.fromEntries(
      items.map((item) => {
        const all = everyStepOf(item._id, visit);
        const asSent = (one: StepWithProcess): RouteStep => ({
          ...asRouteStep(one, nameOfMaterial, visit),
          pieces: piecesThrough(one.step, item, all),
        });
        return [item._id, all.map(asSent)];
      }),
    );
  },

  "processes:setStepDone": ({ stepId, done }, visit) => {
    const { itemId, processId } = visit.get(steps, stepId);
    const { name } = visit.get(processes, processId);
    const about = { entityId: itemId, summary: `${done ? "Ticked" : "Unticked"} ${name}`, kind: "steps" } as const;
    visit.change(about, (records) => {
      // Spending goes by the steps that `tick` returns, putting back by the id that was asked for.
      // When `tick` returns no steps, no stock moves either way.
      for (const step of tick(records, visit, [stepId], done))
        if (done) spendAsPlanned(records, visit, step);
        else putBack(records, { stepId });
    });
  },

  "processes:addToItem": ({ itemId, processId, position = Number.POSITIVE_INFINITY }, visit) => {
    const process = visit.get(processes, processId);
    const { name, type = "" } = process;
    editSteps(visit, itemId, `Added ${name} to`, (old, records) => {
      const { takenOff = [] } = choicesOn(itemId, records);
      // Adding the step withdraws the earlier choice to leave its type off; otherwise the item
      // would have the step and still list it as taken off.
      if (takenOff.includes(type))
        setChoices(records, itemId, { takenOff: takenOff.filter((other) => other !== type) });
      const gateAt = placeOfGate(process, old, records);
      // A gate's own place goes before the position asked for. Otherwise the steps with a lower
      // position are counted: with steps at 1, 2 and 3 and position 3 asked, two are lower, so the
      // new step lands at index 2, ahead of the old third. Without a position, infinity counts
      // them all and the step goes last.
      const index = gateAt < 0 ? old.filter((step) => step.position < position).length : gateAt;
      return [...old.slice(0, index), { processId }, ...old.slice(index)];
    });
  },

  "processes:updateStep": ({ stepId, ...changes }, visit) => {
    const { itemId, processId } = visit.get(steps, stepId);
    const { name } = visit.get(processes, processId);
    const members = filled(changes);
    // The office's own choice is the plan, whatever stock the floor had to take before.
    const changed = changes.materials ? { ...members, planned: undefined } : members;
    editSteps(visit, itemId, `Changed ${name} on`, (old, records) => {
      const print = old.find((step) => records.get(processes, step.processId).prints);
      // Only the first printing step of the route passes its changes on; a later printing step
      // changes by itself.
      if (print?._id === stepId) followPrint(records, visit, itemId, members);
      // A `planned: undefined` in `changed` overwrites the old plan, where a missing key would
      // have kept it.
      return old.map((step) => (step._id === stepId ? { ...step, ...changed } : step));
    });
  },

  "processes:removeStep": ({ stepId }, visit) => {
    const { itemId, processId } = visit.get(steps, stepId);
    const { name, type = "" } = visit.get(processes, processId);
    editSteps(visit, itemId, `Took ${name} off`, (old, records) => {
      const { takenOff = [] } = choicesOn(itemId, records);
      if (isGateType(type)) setChoices(records, itemId, { takenOff: [...takenOff, type] });
      return old.filter(({ _id }) => _id !== stepId);
    });
  },

  "processes:reorderSteps": ({ itemId, stepIds }, visit) =>
    editSteps(visit, itemId, "Changed the order of the steps of", (old) => {
      // A step that somebody has added meanwhile stays, behind the others.
      const place = ({ _id }: { _id: string }) => (stepIds.includes(_id) ? stepIds.indexOf(_id) : stepIds.length);
      // For ids [b, a] and steps a, b, c the places are 1, 0 and 2, which gives b, a, c. The sort
      // is stable, so several unlisted steps keep their order among themselves, and it works on a
      // copy because sorting changes an array in place.
      return [...old].sort((one, other) => place(one) - place(other));
    }),
} satisfies Partial<Answers<typeof processesCalls>>;

/**
 * The fields picked out by name stay behind unless they are put back below in another form, as
 * `doneBy` and `materials` are with their names. Whatever else a stored step holds goes out
 * through `kept`, so a new field that the app shouldn't get has to be named here.
 */
function asRouteStep({ step, process }: StepWithProcess, nameOfMaterial: NameOfMaterial, visit: Visit): RouteStep {
  const { itemId, doneBy, materials, planned, dayId, from, to, equipmentId, runId, ...kept } = step;
  return {
    ...kept,
    name: process.name,
    type: process.type,
    artwork: process.artwork,
    column: sheetColumnOf(asProcess(process)),
    machine: machineOf({ step }, visit).machine?.name,
    doneBy: doneBy && nameOf(doneBy, visit),
    materials: materials.map((used) => ({ ...used, name: nameOfMaterial(used) })),
  };
}
