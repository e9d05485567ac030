import type { CompanionCall } from "@/records/companion";
import type { Ring } from "@/records/ring";
import type { Instant } from "@/records/time";

/** A call to the assistant, or a time that it rang. */
export type PhoneRecent =
  { kind: "call"; at: Instant; call: CompanionCall } | { kind: "ring"; at: Instant; ring: Ring };

/** Both in one list, newest first. Rings that the user had sent as a test are left out. */
export function recentsOf(calls: CompanionCall[], rings: Ring[]): PhoneRecent[] {
  const called = calls.map((call): PhoneRecent => ({ kind: "call", at: call.at ?? 0, call }));
  const rung = rings
    .filter(({ kind }) => kind !== "test")
    .map((ring): PhoneRecent => ({ kind: "ring", at: ring.at ?? 0, ring }));
  return [...called, ...rung].sort((a, b) => b.at - a.at);
}

const MISSED: Ring["status"][] = ["missed", "declined", "failed"];

export const missedRing = ({ status }: Ring): boolean => MISSED.includes(status);

export const isMissed = (recent: PhoneRecent): boolean => recent.kind === "ring" && missedRing(recent.ring);

/** How many rings the user has missed since they last called the assistant. */
export function missedSinceCall(recents: PhoneRecent[]): number {
  const lastCall = recents.find(({ kind }) => kind === "call")?.at ?? 0;
  return recents.filter((recent) => isMissed(recent) && recent.at > lastCall).length;
}
