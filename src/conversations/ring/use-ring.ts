import { useEffect, useRef, useState } from "react";
import { callsNative, onRingEvent, reportRing } from "@/app-frame/ringing/call-ringing";
import { showAlert } from "@/platform/alert";
import type { RingCard } from "@/records/ring";
import { afterAnswer, afterEvent, type RingState } from "./ring-state";

function ringNow(): RingState {
  const current = callsNative?.currentRing() ?? null;
  return {
    ring: current ?? callsNative?.lastRing() ?? null,
    live: current !== null,
    answered: current !== null,
    speaker: callsNative?.speakerOn?.() ?? false,
  };
}

/** The ring that the phone is showing, or has shown last, and what can be done with it. */
export function useRing() {
  const [state, setState] = useState(ringNow);
  // Two quick taps come before the next drawing.
  const latest = useRef(state);
  const change = (next: RingState) => {
    latest.current = next;
    setState(next);
  };

  useEffect(
    () =>
      onRingEvent((event) => {
        latest.current = afterEvent(latest.current, event);
        setState(latest.current);
      }),
    [],
  );

  // Nothing would show the call any more, and while it is on no other ring comes through.
  useEffect(
    () => () => {
      if (latest.current.answered) callsNative?.hangUp();
    },
    [],
  );

  async function answer(action: string): Promise<void> {
    const { ring, live, choice } = latest.current;
    if (!ring || choice) return;
    change({ ...latest.current, choice: { action, arrived: false } });
    const arrived = await send(ring, action, live).catch(() => false);
    change(afterAnswer(latest.current, ring, action, arrived));
    if (!arrived)
      showAlert("Couldn't tell Zovri", "Your answer may not have arrived. Check your signal and choose it again.");
  }

  function switchSpeaker(): void {
    const on = !latest.current.speaker;
    callsNative?.setSpeaker?.(on);
    change({ ...latest.current, speaker: on });
  }

  return { ...state, answer, switchSpeaker };
}

/** Whether the answer has been taken. */
async function send(ring: RingCard, action: string, live: boolean): Promise<boolean> {
  if (live && callsNative?.currentRing()) return callsNative.choose(action);
  // The server has forgotten a test once it is over.
  return ring.test || reportRing(ring, action);
}
