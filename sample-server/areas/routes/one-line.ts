import { counted } from "../../../src/records/counted";
import { HOLD_REASONS } from "../../../src/records/line-holds";
import { roleAccess } from "../../../src/records/role-pages";
import type { routesCalls } from "../../../src/server-calls/routes";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { getLine, setOnLine } from "../lines/job-lines";
import { materialTypes } from "../material-types/tables";
import { processes } from "../processes/tables";
import { editSteps } from "./edit-steps";
import type { StoredStep } from "./rows";
import { steps } from "./tables";
import { piecesAt, tick } from "./ticks";

/** One line on its way through the workshop. */
export const oneLineCalls = {
  "routes:hold": ({ itemId, reason }, visit) => {
    if (reason !== null && !Object.hasOwn(HOLD_REASONS, reason)) throw new Refusal(422, "That's no reason to wait.");
    if (!roleAccess(visit.role).field("status")) throw new Refusal(403, "Ask the office to hold this up.");
    const { name } = getLine(visit, itemId);
    const summary = reason ? `Held up ${name}` : `Took the hold off ${name}`;
    visit.change({ entityId: itemId, summary, kind: "status" }, (records) =>
      setOnLine(records, visit.now, itemId, { hold: reason && { reason } }),
    );
  },

  // What is made changes. How it gets here and out again stays, and so do the ticks of steps that it had already.
  "routes:set": ({ itemId, steps: wanted }, visit) =>
    editSteps(visit, itemId, "Changed the steps of", (old, records) => {
      const typeOf = ({ processId }: StoredStep) => records.get(processes, processId).type ?? "";
      const stays = old.filter(
        (step) => typeOf(step) !== "production" && !wanted.some(({ processId }) => processId === step.processId),
      );
      const made = wanted.map((step) => ({ ...old.find(({ processId }) => processId === step.processId), ...step }));
      const isWayOut = (step: StoredStep) => ["delivery", "install"].includes(typeOf(step));
      return [...stays.filter((step) => !isWayOut(step)), ...made, ...stays.filter(isWayOut)];
    }),

  "routes:finishSteps": ({ stepIds }, visit) => {
    const [first] = stepIds.map((id) => visit.get(steps, id));
    if (!first) return { ask: [] };
    const { name } = visit.get(processes, first.processId);
    const summary = `Finished ${stepIds.length === 1 ? name : counted(stepIds.length, "step")}`;
    return visit.change({ entityId: first.itemId, summary, kind: "steps" }, (records) => ({
      ask: tick(records, visit, stepIds, true).flatMap(({ _id, materials }) => (materials.length ? _id : [])),
    }));
  },

  "routes:progress": ({ stepId, qty: typed }, visit) => {
    const qty = Math.max(0, typed ?? 0);
    const { itemId, processId } = visit.get(steps, stepId);
    const { name } = visit.get(processes, processId);
    visit.change({ entityId: itemId, summary: `${name}: ${qty} done`, kind: "steps" }, (records) => {
      const step = records.get(steps, stepId);
      tick(records, visit, [stepId], qty >= piecesAt(step, records));
      records.patch(steps, stepId, { qtyDone: qty });
    });
  },

  "routes:swap": ({ stepId, processId }, visit) => {
    const { itemId, materials } = visit.get(steps, stepId);
    const { name, materials: takes = [] } = visit.get(processes, processId);
    const isTaken = ({ material_type_id }: { material_type_id: string }) =>
      !takes.length || takes.includes(material_type_id);
    editSteps(visit, itemId, `Changed a step to ${name} on`, (old) =>
      old.map((step) => (step._id === stepId ? { ...step, processId, materials: materials.filter(isTaken) } : step)),
    );
    const dropped = materials.filter((used) => !isTaken(used));
    return { dropped: dropped.map(({ material_type_id }) => visit.get(materialTypes, material_type_id).name) };
  },
} satisfies Partial<Answers<typeof routesCalls>>;
