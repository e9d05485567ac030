import type { agentCalls } from "../../../src/server-calls/agent";
import type { Answers, Counts } from "../../engine/answers";
import { sessionAddresses } from "./session";

export const agentAnswers: Answers<typeof agentCalls> = { ...sessionAddresses };

export const agentCounts: Counts<"pendingApprovals"> = () => ({});
