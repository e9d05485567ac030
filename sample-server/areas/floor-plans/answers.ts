import type { floorPlansCalls } from "../../../src/server-calls/floor-plans";
import type { Answers } from "../../engine/answers";

export const floorPlansAnswers: Answers<typeof floorPlansCalls> = {};
