import type { processesCalls } from "../../../src/server-calls/processes";
import type { Answers } from "../../engine/answers";

export const processes = {} as Answers<typeof processesCalls>;
