import type { routesCalls } from "../../../src/server-calls/routes";
import type { Answers } from "../../engine/answers";

export const routesAnswers = {} as Answers<typeof routesCalls>;
