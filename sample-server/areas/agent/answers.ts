import type { agentCalls } from "../../../src/server-calls/agent";
import type { Answers, Counts } from "../../engine/answers";

export const agentAnswers: Answers<typeof agentCalls> = {};

export const agentCounts: Counts<"pendingApprovals"> = () => ({});
