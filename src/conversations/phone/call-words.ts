/*
 * Turns calls and rings into the short texts that the phone's screens show. Optional pieces are
 * given to joined as false or undefined, which leaves them out, so no stray separator appears.
 */
import type { CompanionCall, CompanionSettings } from "@/records/companion";
import type { Ring } from "@/records/ring";
import { ringTitle } from "@/records/ring-view";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";
import { shortened } from "@/words/shortened";
import { sum } from "@/words/sum";
import { missedRing, type PhoneRecent } from "./recents";

/**
 * A call without a known length counts as 0 seconds, and the lower bound makes that "1 sec".
 */
export function howLong(seconds = 0): string {
  return seconds < 60 ? `${Math.max(1, Math.round(seconds))} sec` : `${Math.round(seconds / 60)} min`;
}

/**
 * A live call is still running, so its seconds aren't shown.
 */
export const callLength = ({ live, seconds }: CompanionCall): string => (live ? "On now" : howLong(seconds));

/** The first thing that was asked. */
export function callTitle({ asks = [] }: CompanionCall): string {
  const asked = asks.map((ask) => ask.asked?.trim()).find(Boolean);
  return asked ? shortened(asked, 60) : "Call with Zovri";
}

/** What a call back opens with. */
export const askAboutRing = (ring: Ring): string => `You rang me about this: ${ringTitle(ring)} What do I need to do?`;

const ANSWERS = { got_it: "Got it", remind: "Remind me" };

/** The line under an entry's title. */
export function recentFacts(recent: PhoneRecent): string {
  if (recent.kind === "ring") {
    const { status, outcome } = recent.ring;
    const how = missedRing(recent.ring)
      ? `Zovri rang · ${status === "declined" ? "declined" : "missed"}`
      : "Zovri rang you";
    return joined([how, outcome && ANSWERS[outcome]]);
  }
  const { call } = recent;
  // Adds up the changes of all asks: one ask with two and one without any give 2. At 0 the part is
  // dropped from the line.
  const done = sum((call.asks ?? []).map((ask) => ask.done?.length ?? 0));
  const from = call.surface === "phone" ? "" : " from your computer";
  return joined([`You called${from}`, callLength(call), done > 0 && `${counted(done, "thing")} done`]);
}

/** How a ring ended. */
export function ringStatus(ring: Ring): string {
  if (ring.status === "answered") return joined(["Answered", ring.outcome && ANSWERS[ring.outcome]]);
  if (ring.status === "declined") return "Declined";
  // A declined ring would pass missedRing as well, so it has to be handled before this. A failed
  // one reads "Missed", and what is left reads "Ringing".
  return missedRing(ring) ? "Missed" : "Ringing";
}

export const monthOfCalls = ({ calls = 0, minutes = 0 }: Partial<CompanionSettings["thisMonth"]> = {}): string =>
  `This month: ${counted(calls, "call")}, ${counted(minutes, "minute")}. Calls use your business's monthly credits.`;
