import type { RingEvent } from "@/app-frame/ringing/one-ring";
import type { RingCard } from "@/records/ring";

export interface RingState {
  ring: RingCard | null;
  /** It is ringing, or its call is going on. */
  live: boolean;
  /** Its call is going on. */
  answered: boolean;
  /** What the user answered, and whether the server has it. */
  choice?: { action: string; arrived: boolean };
  speaker: boolean;
}

export function afterEvent(state: RingState, event: RingEvent): RingState {
  switch (event.type) {
    case "ringing":
      return { ...state, ring: event.ring, live: true, answered: false, choice: undefined };
    case "ended":
    case "declined":
    case "missed":
      return { ...state, live: false, answered: false };
    case "got_it":
    case "remind":
      return { ...state, choice: { action: event.type, arrived: true } };
    case "action":
      return { ...state, choice: { action: event.action, arrived: true } };
    case "speaker":
      return { ...state, speaker: event.on };
    case "answered":
      return { ...state, answered: true };
  }
}

/** Once it is known what became of an answer. One that got lost can be given again. */
export function afterAnswer(state: RingState, ring: RingCard, action: string, arrived: boolean): RingState {
  // Meanwhile it may have rung again.
  if (state.ring?.id !== ring.id || state.choice?.action !== action) return state;
  return { ...state, choice: arrived ? { action, arrived } : undefined };
}
