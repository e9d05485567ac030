import type { linesCalls } from "../../../src/server-calls/lines";
import type { Answers } from "../../engine/answers";
import { addingCalls } from "./adding";
import { orderCalls } from "./order";

export const linesAnswers = { ...orderCalls, ...addingCalls } as Answers<typeof linesCalls>;
