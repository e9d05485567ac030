/*
 * Answers the app's questions about the assistant: a person's recent voice calls, this month's use
 * and the chosen level. companionCallsMade shows people their own rows alone, so nothing here
 * filters by staff. Whether a change still stands is worked out on each reading, not kept with the
 * call.
 */
import { isSameMonth } from "date-fns/isSameMonth";
import type { CallAsk } from "../../../src/records/companion";
import type { companionCalls } from "../../../src/server-calls/companion";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { history } from "../timeline/tables";
import { isInPlace } from "../undo";
import { companionCallsMade, talkSettings } from "./tables";
import { voiceCallAddresses } from "./voice-calls";

const LEVELS = [
  { key: "quick", label: "Quick", blurb: "Answers at once" },
  { key: "balanced", label: "Balanced", blurb: "Takes a moment for what needs it" },
  { key: "thorough", label: "Thorough", blurb: "Thinks longest, and uses more credits" },
];

/** An answer whose changes may have been taken back since, here or on the job's page. */
function asItStands(ask: CallAsk, visit: Visit): CallAsk {
  // ask.undo is the id of a change in history. An ask without one, or whose change this visit
  // can't see, goes out as stored.
  const change = ask.undo && visit.see(history, ask.undo);
  return change ? { ...ask, undone: !isInPlace(change, visit) } : ask;
}

export const companionAnswers: Answers<typeof companionCalls> = {
  "companion:recent": ({ limit, callId }, visit) =>
    visit
      .list(companionCallsMade, callId ? { _id: callId } : {})
      .sort((a, b) => b.at - a.at)
      .slice(0, limit)
      .map(({ staffId: _staffId, asks, ...call }) => ({ ...call, asks: asks?.map((ask) => asItStands(ask, visit)) })),

  "companion:settings": (_args, { list, see, staff, now }) => {
    const calls = list(companionCallsMade).filter(({ at }) => isSameMonth(at, now));
    // Seconds are added up before rounding: calls of 94 and 41 seconds make 135 / 60 = 2.25, so 2
    // minutes, where rounding each would give 3.
    const seconds = calls.reduce((sum, call) => sum + call.seconds, 0);
    return {
      available: true,
      thisMonth: { calls: calls.length, minutes: Math.round(seconds / 60) },
      intelligence: see(talkSettings, staff._id)?.intelligence ?? "balanced",
      levels: LEVELS,
    };
  },

  "companion:setSettings": ({ intelligence }, { quietly, staff: { _id } }) => {
    if (!LEVELS.some(({ key }) => key === intelligence)) throw new Refusal(422, "There is no such level.");
    quietly(({ list, add, patch }) => {
      // Nobody has a row until they first choose a level; until then the settings answer with
      // balanced.
      if (list(talkSettings, { _id }).length) patch(talkSettings, _id, { intelligence });
      else add(talkSettings, { _id, intelligence });
    });
  },

  ...voiceCallAddresses,
};
