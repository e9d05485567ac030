import type { Ring, RingSettings } from "@/records/ring";
import type { HourRange } from "@/records/time";
import { answers, flag, listOf, mutation, number, optional, query, record, text } from "./call";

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
  "calls:mine": query({}, answers<RingSettings>()),
  /** Brings what changes alone. */
  "calls:saveMine": mutation({
    on: optional(flag),
    kinds: optional(listOf(text)),
    night: optional(flag),
    quiet: optional(record<HourRange>()),
    recap: optional(record<{ on?: boolean; day?: number; hour?: number }>()),
  }),
  /** Rings the user's phones, and says why none rang. */
  "calls:testRing": mutation({}, answers<{ phones?: number | false; why?: string }>()),
};
