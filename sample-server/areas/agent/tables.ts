import { table } from "../../engine/table";
import type { SessionMessage } from "./session-rows";
import { sampleSessions } from "./session-sample";

/** Each is read by whoever wrote it, oldest first. */
export const sessionMessages = table<SessionMessage>("message", sampleSessions, (message, { _id }) =>
  message.staffId === _id ? message : undefined,
);
