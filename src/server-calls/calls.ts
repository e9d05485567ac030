import type { Ring } from "@/records/ring";
import { answers, mutation, number, optional, query, text } from "./call";

export const callsCalls = {
  /** Makes a phone one that rings. */
  "calls:registerDevice": mutation({
    token: text,
    platform: text,
    apnsEnv: text,
    deviceName: optional(text),
    appVersion: text,
  }),
  "calls:forgetDevice": mutation({ token: text }),
  /** The times that the assistant rang the user, newest first. */
  "calls:history": query({ limit: number }, answers<Ring[]>()),
};
