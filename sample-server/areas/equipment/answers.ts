/*
 * Answers the app's calls about machines: the list, one machine with its runs, the material uses
 * that wait to be counted, and the two ways of settling them. Stored machines go out through
 * asSent, which turns process ids into names and adds today's totals and the waiting pieces. A use
 * waits for as long as it has no state; confirming and dismissing both go through settle, which
 * gives it one, so it drops out of the pending list.
 */
import type { Machine } from "../../../src/records/machines";
import type { equipmentCalls } from "../../../src/server-calls/equipment";
import { type Addresses, anyone } from "../../engine/addresses";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { processes } from "../processes/tables";
import { floorPieces } from "../routes/floor-pieces";
import { machinePage } from "./machine-page";
import { machinePhoto } from "./machine-photo";
import type { StoredMachine } from "./rows";
import { machineRuns, machines, machineUses } from "./tables";

export const equipmentAnswers: Answers<typeof equipmentCalls> & Addresses = {
  /** The page that the app shows a machine in 3D with, and the machine's photo. */
  "GET /mobile/machine": anyone((_server, request) => machinePage(new URL(request.url).searchParams.get("theme"))),
  "GET /api/equipment/:machine/photo": (visit, _request, id = "") => machinePhoto(visit.get(machines, id).name),

  "equipment:list": (_args, visit) => ({ equipment: visit.list(machines).map(asSent(visit)) }),

  "equipment:get": ({ equipmentId }, visit) => {
    const machine = visit.see(machines, equipmentId);
    if (!machine) return null;
    const jobs = visit
      .list(machineRuns, { machineId: equipmentId })
      .map(({ machineId: _id, jobId, lineId, ...run }) => {
        // A run may name no job or no line, or one that can't be seen. It is still sent then, with
        // that part undefined.
        const job = jobId ? visit.see(entities, jobId) : undefined;
        const line = lineId ? visit.see(entities, lineId) : undefined;
        return {
          ...run,
          project: job && { _id: job._id, number: job.number, name: job.name },
          line: line && { _id: line._id, name: line.name },
        };
      });
    return { ...asSent(visit)(machine), jobs };
  },

  "equipment:pendingUsage": (_args, visit) => ({
    rows: visit
      .list(machineUses)
      .filter(({ state }) => !state)
      .map(({ machineId, jobId, stepId: _stepId, supplierItemId, ...use }) => {
        const job = jobId ? visit.see(entities, jobId) : undefined;
        const equipment = { name: visit.get(machines, machineId).name };
        return { ...use, linked: !!supplierItemId, equipment, project: job && { name: job.name } };
      }),
    autoCount: false,
    mayConfirm: mayCount(visit),
  }),

  "equipment:confirmUsage": ({ ids }, visit) => ({ counted: settle(visit, ids, "counted") }),

  "equipment:dismissUsage": ({ ids }, visit) => void settle(visit, ids, "left-out"),
};

/** Stock is the business of those who run the jobs. */
const mayCount = ({ role }: Visit) => role.runJobs === true;

/** Says what becomes of uses that wait, and of how many. Only what is matched to stock can come off it. */
function settle(visit: Visit, ids: string[], state: "counted" | "left-out"): number {
  // Comes before any read or write, so a refused call leaves every use as it was.
  if (!mayCount(visit)) throw new Refusal(403, "Ask the office to count this.");
  const waiting = ids.filter((id) => {
    const use = visit.get(machineUses, id);
    // A use that has a state is passed over, so the first decision stands and confirming it again
    // counts 0. Ink with no supplier item can be left out but not counted.
    return !use.state && (use.supplierItemId || state === "left-out");
  });
  visit.quietly(({ patch }) => {
    for (const id of waiting) patch(machineUses, id, { state });
  });
  return waiting.length;
}

/**
 * Works in two steps so that a whole list of machines shares one reading of the floor's pieces and
 * one start of the day.
 */
const asSent = (visit: Visit) => {
  const pieces = floorPieces(visit);
  const today = new Date(visit.now).setHours(0, 0, 0, 0);
  return ({ processIds, ...machine }: StoredMachine): Machine => {
    // A run that is still going has no finishedAt, counts as 0 and so falls before midnight. Of
    // the sample's wide printer, one run is under way, one failed and two ended the day before, so
    // today starts at 0 jobs.
    const ran = visit
      .list(machineRuns, { machineId: machine._id })
      .filter(({ finishedAt = 0, state }) => finishedAt >= today && state !== "failed");
    const total = (member: "area" | "minutes") => ran.reduce((sum, run) => sum + (run[member] ?? 0), 0);
    return {
      ...machine,
      processes: processIds.map((id) => ({ _id: id, name: visit.get(processes, id).name })),
      today: { jobs: ran.length, area: total("area"), minutes: total("minutes") },
      waiting: pieces.filter((piece) => piece.machine?._id === machine._id).length,
    };
  };
};
