import type { processesCalls } from "../../../src/server-calls/processes";
import type { Answers } from "../../engine/answers";

export const processesAnswers = {} as Answers<typeof processesCalls>;
