/*
 * Answers the floor's calls on runs, notes, reprints, machines and swaps. Handlers read and refuse
 * through visit first and then write inside a visit.change or visit.quietly callback, so a refusal
 * here comes before a record is touched. Runs and steps are tied by the runId on the step, and a
 * run's finished list remembers the counts that its undo needs.
 */
import type { ArgsOf } from "../../../src/server-calls/all-calls";
import type { routesCalls } from "../../../src/server-calls/routes";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { jobOf } from "../entities/tables";
import { machines } from "../equipment/tables";
import { getLine } from "../lines/job-lines";
import { materialNames } from "../material-types/names";
import { refuseUnlessEditsJobs } from "../orgs/roles";
import { processes } from "../processes/tables";
import { putBack, spendAsPlanned } from "../usage/spend";
import { tellOfStock } from "../usage/tell-of-stock";
import { waitForArtwork } from "./edit-steps";
import { floorPieces, isBeingMade } from "./floor-pieces";
import { addStep } from "./line-steps";
import { makeAgain } from "./pieces-made";
import { allowedFor } from "./queue";
import type { StoredStep } from "./rows";
import { printRuns, stepNotes, steps } from "./tables";
import { piecesAt, tick } from "./ticks";

/** What the floor changes of its pieces, besides counting them. */
export const floorChangeCalls = {
  "routes:runDone": ({ runId, done }, visit) => {
    const { name = "a run", finished = [] } = visit.get(printRuns, runId);
    // A piece carries a runId only while its run isn't finished, so finishing a run twice finds
    // nothing here and is refused below. Pieces on hold or behind an open step aren't ready and
    // stay as they are.
    const ready = floorPieces(visit).filter((piece) => piece.runId === runId && piece.ready);
    const stepIds = done ? ready.map(({ step }) => step._id) : finished.map(({ stepId }) => stepId);
    const [first] = stepIds;
    if (!first) throw new Refusal(422, done ? "No piece of that run is ready." : "That run isn't done.");
    // The run may span several lines, but the change is filed under the item of its first step.
    const { itemId } = visit.get(steps, first);
    const summary = done ? `Finished ${name}` : `Put ${name} back on the queue`;
    visit.change({ entityId: itemId, summary, kind: "steps" }, (records) => {
      if (!done) {
        tick(records, visit, stepIds, false);
        // The remembered counts go in after the untick, so they have the last word: a step that
        // stood at 4 before the run was finished stands at 4 again.
        for (const { stepId, qty } of finished) {
          records.patch(steps, stepId, { qtyDone: qty });
          putBack(records, { stepId });
        }
        records.patch(printRuns, runId, { finished: undefined });
        return;
      }
      const turned = tick(records, visit, stepIds, true);
      for (const step of turned) spendAsPlanned(records, visit, step);
      const before = turned.map(({ _id: stepId, qtyDone: qty }) => ({ stepId, qty }));
      // The steps keep their runId. It is this list that takes the run off the floor's pieces, and
      // clearing it in the undo brings the run back.
      records.patch(printRuns, runId, { finished: before });
    });
  },

  "routes:leaveRun": ({ runId }, visit) => {
    visit.get(printRuns, runId);
    visit.quietly((records) => {
      // Steps let go of the run before it is removed, so none is left naming a run that is gone.
      for (const { _id } of records.list(steps, { runId })) records.patch(steps, _id, { runId: undefined });
      records.remove(printRuns, runId);
    });
  },

  "routes:note": ({ stepId, note }, visit) => {
    const { itemId } = visit.get(steps, stepId);
    visit.change({ entityId: itemId, summary: `Noted: ${note}`, kind: "steps" }, ({ add }) =>
      add(stepNotes, { stepId, note, by: visit.staff._id, at: visit.now }),
    );
  },

  "routes:reprint": ({ stepId, qty, reason }, visit) => {
    const { itemId } = visit.get(steps, stepId);
    const line = getLine(visit, itemId);
    const { name } = line;
    if (!reason.trim()) throw new Refusal(422, "Say why it is made again.");
    // The same test decides which jobs floorPieces looks at, so a reprint that passes it can come
    // up on the floor again.
    if (!isBeingMade(jobOf(line, visit)))
      throw new Refusal(
        422,
        "Its job isn't in progress any more, so nobody would make it. Ask the office to move it back.",
      );
    visit.change(
      { entityId: itemId, summary: `Sent back ${qty} of ${name} to make again: ${reason}`, kind: "steps" },
      (records) => {
        // At least one piece, but no more than piecesAt gives: with 5 there, a qty of 99 becomes 5
        // and a qty of 0 becomes 1.
        const again = Math.min(Math.max(1, qty), piecesAt(records.get(steps, stepId), records));
        makeAgain(records, visit, stepId, again);
        records.add(stepNotes, {
          stepId,
          note: `${again} to make again: ${reason}`,
          by: visit.staff._id,
          at: visit.now,
        });
      },
    );
  },

  "routes:setMachine": ({ stepId, equipmentId }, visit) => {
    const { itemId, processId } = visit.get(steps, stepId);
    // null takes the step off its machine; machineOf then falls back on the machine that can do
    // it, if there is exactly one.
    const machine = equipmentId === null ? undefined : visit.get(machines, equipmentId);
    if (machine && !machine.processIds.includes(processId))
      throw new Refusal(422, `${machine.name} can't do that step.`);
    const summary = `Put ${visit.get(processes, processId).name} on ${machine?.name ?? "no machine yet"}`;
    visit.change({ entityId: itemId, summary, kind: "steps" }, ({ patch }) =>
      patch(steps, stepId, { equipmentId: machine?._id, runId: undefined }),
    );
  },

  "routes:swap": (swap, visit) => {
    const step = visit.get(steps, swap.stepId);
    if (!isAllowed(swap, step, visit)) refuseUnlessEditsJobs(visit);
    const process = visit.get(processes, swap.processId ?? step.processId);
    const { materials: takes = [], name } = process;
    // Only the first material is exchanged: C on a step of A and B gives C and B.
    const wanted = swap.material ? [swap.material, ...step.materials.slice(1)] : step.materials;
    // A process that lists no materials takes whatever there is.
    const isTaken = ({ material_type_id }: { material_type_id: string }) =>
      !takes.length || takes.includes(material_type_id);
    const { sided, makes } = step;
    // These fields must do for a patch and for a new step alike, hence the copied sided and makes.
    // Another process drops the old machine unless the swap names one. planned keeps the materials
    // from before the first swap: after A to B to C it still says A.
    const changed = {
      sided,
      makes,
      runId: undefined,
      processId: process._id,
      equipmentId: swap.equipmentId ?? (swap.processId ? undefined : step.equipmentId),
      materials: wanted.filter(isTaken).map(({ material_type_id, options }) => ({ material_type_id, options })),
      ...(swap.material && { planned: step.planned ?? step.materials }),
    };
    const summary = `Changed a step to ${name} on ${getLine(visit, step.itemId).name}`;
    visit.change({ entityId: step.itemId, summary, kind: "steps" }, (records) => {
      // Parts that are made another way than the rest get a step of their own.
      if (swap.partIds) for (const partId of swap.partIds) addStep(records, partId, changed);
      else records.patch(steps, step._id, changed);
      // This comes after the steps are written, because waitForArtwork reads them to see whether
      // they now need artwork.
      if (process.artwork && !visit.get(processes, step.processId).artwork)
        for (const itemId of swap.partIds ?? [step.itemId]) waitForArtwork(records, visit, itemId);
    });
    const nameOfMaterial = materialNames(visit);
    if (swap.material) tellOfStock(swap.partIds?.[0] ?? step.itemId, `${nameOfMaterial(swap.material)} now`, visit);
    return { dropped: wanted.filter((used) => !isTaken(used)).flatMap((used) => nameOfMaterial(used) ?? []) };
  },
} satisfies Partial<Answers<typeof routesCalls>>;

/** The floor may change a step as its product allows; anything else is for the office. */
function isAllowed({ processId, material }: ArgsOf<"routes:swap">, step: StoredStep, visit: Visit): boolean {
  // Without an answer from allowedFor both lists are empty, so only the step's own process and no
  // other material passes. A swap that names neither, such as one of machine alone, passes too.
  const { machines: others = [], types = [] } = allowedFor(step, visit) ?? {};
  return (
    (!processId || processId === step.processId || others.includes(processId)) &&
    (!material || types.includes(material.material_type_id))
  );
}
