/*
 * Joins the addresses of the session and of the approvals with the one call that lists drafts, and
 * counts for the menu with the same waitingApprovals, so number and list agree.
 */
import type { agentCalls } from "../../../src/server-calls/agent";
import type { Answers, Counts } from "../../engine/answers";
import { approvalAddresses, waitingApprovals } from "./approvals";
import { sessionAddresses } from "./session";

export const agentAnswers: Answers<typeof agentCalls> = {
  ...sessionAddresses,
  ...approvalAddresses,
  "agent:listApprovals": (_args, visit) => waitingApprovals(visit),
};

/** For those who have the list in their menu. */
export const agentCounts: Counts<"pendingApprovals"> = (visit) =>
  visit.role.allMail ? { pendingApprovals: waitingApprovals(visit).length } : {};
