import type { scriptsCalls } from "../../../src/server-calls/scripts";
import type { Answers } from "../../engine/answers";

export const scriptsAnswers: Answers<typeof scriptsCalls> = {};
