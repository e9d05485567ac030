import type { Approval } from "@/records/approvals";
import { answers, query, text } from "./call";

/** What the assistant wants to do and asks leave for. */
export const agentCalls = {
  "agent:listApprovals": query({ status: text }, answers<Approval[]>()),
};
