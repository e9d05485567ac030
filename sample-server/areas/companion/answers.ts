import type { companionCalls } from "../../../src/server-calls/companion";
import type { Answers } from "../../engine/answers";

export const companionAnswers: Answers<typeof companionCalls> = {};
