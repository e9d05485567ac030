import type { usageCalls } from "../../../src/server-calls/usage";
import type { Answers } from "../../engine/answers";

export const usageAnswers: Answers<typeof usageCalls> = {};
