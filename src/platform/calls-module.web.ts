import type { RingCard, RingReport } from "@/records/ring";
import type { CallsModule, RingEvent } from "./calls-module-types";
import { onPreviewMessage } from "./preview-messages.web";
import { showRing } from "./ring-screen.web";

const MISSED_AFTER = 45_000;

let current: RingCard | null = null;
let last: RingCard | null = null;
let putAway = () => {};

const listeners = new Set<(event: RingEvent) => void>();
const tell = (event: RingEvent) => {
  for (const listener of listeners) listener(event);
};

function ringPage(ring: RingCard): void {
  // One who is on a call already hears of the next one from its notification.
  if (current) return;
  current = last = ring;
  const missed = setTimeout(() => end("missed"), MISSED_AFTER);
  const closeScreen = showRing(ring, { answer, decline: () => end("declined"), choose });
  putAway = () => {
    clearTimeout(missed);
    closeScreen();
  };
  tell({ type: "ringing", ring });
}

function answer(): void {
  putAway();
  tell({ type: "answered" });
  if (current) say(current.said);
}

function end(how: "ended" | "declined" | "missed"): void {
  if (!current) return;
  current = null;
  putAway();
  stopSpeaking();
  tell({ type: how });
}

async function choose(action: string): Promise<boolean> {
  if (!current) return false;
  const { id, secret } = current;
  end("ended");
  const report: RingReport = { ringId: id, secret, event: "action", action };
  const reply = await fetch("/api/calls/ring", {
    method: "POST",
    headers: { "content-type": "application/json" },
    body: JSON.stringify(report),
  }).catch(() => null);
  if (!reply?.ok) return false;
  // Another one may be ringing by now, and this isn't its answer.
  if (!current) tell(action === "got_it" || action === "remind" ? { type: action } : { type: "action", action });
  return true;
}

function say(text: string): void {
  stopSpeaking();
  const words = new SpeechSynthesisUtterance(text);
  words.lang = "en-AU";
  speechSynthesis.speak(words);
}

const stopSpeaking = () => speechSynthesis.cancel();

let stopWaiting = () => {};

/** The preview's stand-in: it rings on the page and speaks with the browser's voice. */
export const callsModule: CallsModule | null = {
  apnsEnvironment: () => "preview",
  // The page is only rung while the app listens.
  takePendingEvents: () => [],
  addListener(_event, listener) {
    if (listeners.size === 0) stopWaiting = onPreviewMessage(({ ring }) => ring && ringPage(ring));
    listeners.add(listener);
    return {
      remove() {
        listeners.delete(listener);
        if (listeners.size > 0) return;
        stopWaiting();
        end("ended");
      },
    };
  },
  currentRing: () => current,
  lastRing: () => last,
  choose,
  hangUp: () => end("ended"),
  say,
  stopSpeaking,
  canRingFullScreen: () => true,
  openFullScreenSettings: () => {},
};
