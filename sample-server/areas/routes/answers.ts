/*
 * Joins the answers of six modules into the one object typed for the whole of routesCalls; should
 * two modules share a key, the one spread later wins.
 */
import type { routesCalls } from "../../../src/server-calls/routes";
import type { Answers } from "../../engine/answers";
import { floorChangeCalls } from "./floor-changes";
import { floorStepCalls } from "./floor-steps";
import { oneLineCalls } from "./one-line";
import { queueCalls } from "./queue";
import { severalLinesCalls } from "./several-lines";
import { suggestionCalls } from "./suggestions";

export const routesAnswers: Answers<typeof routesCalls> = {
  ...oneLineCalls,
  ...queueCalls,
  ...floorStepCalls,
  ...floorChangeCalls,
  ...severalLinesCalls,
  ...suggestionCalls,
};
