import type { gettingStartedCalls } from "../../../src/server-calls/getting-started";
import type { Answers } from "../../engine/answers";

export const gettingStartedAnswers: Answers<typeof gettingStartedCalls> = {};
