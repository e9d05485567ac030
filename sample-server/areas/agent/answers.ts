import type { agentCalls } from "../../../src/server-calls/agent";
import type { Answers } from "../../engine/answers";

export const agentAnswers: Answers<typeof agentCalls> = {};
