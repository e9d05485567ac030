import type { FloorLayout, FloorPlan } from "@/records/floor-plans";
import { answers, query, text } from "./call";

/** How the rooms of a venue are furnished. */
export const floorPlansCalls = {
  "floorPlans:get": query({ zoneId: text }, answers<FloorPlan>()),
  "floorPlans:layout": query({ zoneId: text }, answers<FloorLayout>()),
};
