import type { routesCalls } from "../../../src/server-calls/routes";
import type { Answers } from "../../engine/answers";
import { oneLineCalls } from "./one-line";
import { severalLinesCalls } from "./several-lines";
import { suggestionCalls } from "./suggestions";

export const routesAnswers: Answers<typeof routesCalls> = {
  ...oneLineCalls,
  ...severalLinesCalls,
  ...suggestionCalls,
};
