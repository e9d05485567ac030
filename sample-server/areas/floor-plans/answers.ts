/*
 * Answers with a zone's floor plan, what is placed on it and the jobs whose things stand there. A
 * zone with no stored floor gets empty lists and saved as false.
 */
import type { FloorPlan, Placement } from "../../../src/records/floor-plans";
import { furnitureText, layoutCounts } from "../../../src/records/furniture";
import type { floorPlansCalls } from "../../../src/server-calls/floor-plans";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { products } from "../products/tables";
import { floors, type Thing } from "./tables";

export const floorPlansAnswers: Answers<typeof floorPlansCalls> = {
  "floorPlans:get": ({ zoneId }, visit) => {
    const { plan, saved = false, things = [], spots = [] } = visit.see(floors, zoneId) ?? {};
    return {
      plan,
      saved,
      placements: [...things.map((thing) => asPlaced(thing, visit)), ...spots.map((spot) => named(spot, visit))],
      jobs: eventsOf(things, visit),
    };
  },

  "floorPlans:layout": ({ zoneId }, { see }) => ({
    room: { counts: layoutCounts(see(floors, zoneId)?.things.flatMap(({ piece }) => piece ?? []) ?? []) },
  }),
};

function asPlaced({ piece, jobId: _jobId, ...place }: Thing, visit: Visit): Placement {
  // The empty label only fills the field until the next line replaces it: with the furniture's
  // text, else the product's name, else "Something". Spots skip this and keep their own label.
  const thing = named({ ...place, label: "" }, visit);
  return { ...thing, label: piece ? furnitureText(piece) : (thing.productName ?? "Something") };
}

const named = (placement: Placement, { see }: Visit): Placement => ({
  ...placement,
  productName: see(products, placement.productId ?? "")?.name,
});

function eventsOf(things: Thing[], { see }: Visit): FloorPlan["jobs"] {
  // Things without a job add nothing to the set. A job with three things is listed once with a
  // count of 3, and one that can't be seen is left out.
  const jobIds = new Set(things.flatMap(({ jobId }) => jobId ?? []));
  return [...jobIds].flatMap((jobId) => {
    const job = see(entities, jobId);
    const count = things.filter((thing) => thing.jobId === jobId).length;
    return job ? { id: jobId, number: job.number, name: job.name, count } : [];
  });
}
