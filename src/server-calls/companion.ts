import type { CompanionCall, CompanionSettings } from "@/records/companion";
import { answers, mutation, number, optional, query, text } from "./call";

/** The user's voice calls with the assistant. */
export const companionCalls = {
  /** The latest, newest first; or the one that is named. */
  "companion:recent": query({ limit: optional(number), callId: optional(text) }, answers<CompanionCall[]>()),
  "companion:settings": query({}, answers<CompanionSettings>()),
  /** How hard the assistant thinks, as a key of the levels. */
  "companion:setSettings": mutation({ intelligence: text }),
};
