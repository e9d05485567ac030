import type { linesCalls } from "../../../src/server-calls/lines";
import type { Answers } from "../../engine/answers";

export const linesAnswers = {} as Answers<typeof linesCalls>;
