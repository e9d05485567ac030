import type { processesCalls } from "../../../src/server-calls/processes";
import type { Answers } from "../../engine/answers";
import { catalogueCalls } from "./catalogue";

export const processesAnswers = { ...catalogueCalls } as Answers<typeof processesCalls>;
