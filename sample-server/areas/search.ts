import type { searchCalls } from "../../src/server-calls/search";
import type { Answers } from "../engine/answers";

export const searchAnswers: Answers<typeof searchCalls> = {};
