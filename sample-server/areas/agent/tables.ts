import { table } from "../../engine/table";
import { type StoredApproval, sampleApprovals } from "./approvals-sample";
import type { SessionMessage } from "./session-rows";
import { sampleSessions } from "./session-sample";

/** Each is read by whoever wrote it, oldest first. */
export const sessionMessages = table<SessionMessage>("message", sampleSessions, (message, { _id }) =>
  message.staffId === _id ? message : undefined,
);

/** Each waits for whom it was drafted for. */
export const approvals = table<StoredApproval>("approval", sampleApprovals, (approval, { _id }) =>
  approval.staffId === _id ? approval : undefined,
);
