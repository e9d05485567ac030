import type { companionCalls } from "../../../src/server-calls/companion";
import type { Answers } from "../../engine/answers";

export const companion: Answers<typeof companionCalls> = {};
