import { openFullScreenSettings } from "@/platform/calls-module";
import type { CallsModule } from "@/platform/calls-module-types";
import type { RingCard } from "@/records/ring";
import { ringView } from "@/records/ring-view";
import type { Instant } from "@/records/time";
import { answersOnPage, type RingStage, ringPage } from "./ring-page";

/** What happens to a ring. */
export type RingEvent =
  | { type: "ringing"; ring: RingCard }
  | { type: "answered" | "ended" | "declined" | "missed" | "got_it" | "remind" }
  | { type: "action"; action: string }
  | { type: "speaker"; on: boolean };

type Listener = (event: RingEvent) => void;

/** What the app can do with rings and the voice. */
export interface CallsNative {
  /** The name of the push environment that this build rings through. */
  apnsEnvironment(): string;
  /** The events since the last take, oldest first; each is handed over once. */
  takePendingEvents(): RingEvent[];
  addListener(event: "onRingEvent", listener: Listener): { remove(): void };
  /** The ring that is ringing or on the call now. */
  currentRing(): RingCard | null;
  lastRing(): RingCard | null;
  /** Answers the ring in progress. Gives whether the server has the answer. */
  choose(action: string): Promise<boolean>;
  hangUp(): void;
  /** Reads the ring's words again. */
  replay?(): void;
  say(text: string): void;
  stopSpeaking(): void;
  setSpeaker?(on: boolean): void;
  speakerOn?(): boolean;
  /** Whether a ring may fill the locked screen. */
  canRingFullScreen(): boolean;
  /** Opens the phone's page that allows it. */
  openFullScreenSettings(): void;
}

const RINGS_FOR = 45_000;
/** Whatever follows ends by itself, too: while one ring is on, no other can ring. */
const LASTS = 5 * 60_000;

interface Call {
  ring: RingCard;
  stage: RingStage;
  /** When its stage is over. */
  until: Instant;
  /** Its answer, on the way to the server. */
  answer?: Promise<boolean>;
  /** Ends the work that the phone keeps the app's scripts running for, as soon as the answer has gone out. */
  over(answer?: Promise<boolean>): void;
}

/** The one ring that a phone can have at a time, from its message to its answer. `report` tells the server of that. */
export function oneRing(phone: CallsModule, report: (ring: RingCard, action: string) => Promise<boolean>) {
  let call: Call | undefined;
  let last: RingCard | null = null;
  let timer: ReturnType<typeof setTimeout>;
  let pending: RingEvent[] = [];
  const listeners = new Set<Listener>();

  function tell(event: RingEvent): void {
    if (!listeners.size) pending.push(event);
    for (const listener of listeners) listener(event);
  }

  const currentRing = () => (call?.stage === "ringing" || call?.stage === "answered" ? call.ring : null);

  function enter(next: Pick<Call, "ring" | "over">, stage: RingStage): void {
    const lasts = stage === "ringing" ? RINGS_FOR : LASTS;
    call = Object.assign(next, { stage, until: Date.now() + lasts });
    clearTimeout(timer);
    timer = setTimeout(leave, lasts);
    phone.show(ringPage(next.ring, stage));
  }

  /** Rings, unless another one is on. Done when the ring is over and its answer has gone out. */
  async function ring(card: RingCard): Promise<void> {
    // A phone that sleeps stops the app's timers.
    if (call && call.until <= Date.now()) leave();
    if (currentRing()) return;
    putAway();
    last = card;
    await new Promise<unknown>((over) => {
      enter({ ring: card, over }, "ringing");
      phone.ring(card.test ? "Test call from Zovri" : "Zovri is calling you", ringView(card).title, RINGS_FOR);
      tell({ type: "ringing", ring: card });
    });
  }

  function answer(): void {
    if (call?.stage !== "ringing") return;
    phone.stopRinging();
    enter(call, "answered");
    phone.say(call.ring.said);
    tell({ type: "answered" });
  }

  /** Tells that the ring isn't on any more. */
  function end(type: "ended" | "declined" | "missed"): void {
    phone.stopRinging();
    phone.say("");
    // Or the app would open this call when it is opened next.
    pending = pending.filter((event) => event.type !== "answered");
    tell({ type });
  }

  function putAway(): void {
    clearTimeout(timer);
    phone.close();
    call?.over(call.answer);
    call = undefined;
  }

  /** The ring is declined, hung up or put away, by the user or because its time is over. */
  function leave(): void {
    const { stage, until = 0 } = call ?? {};
    putAway();
    if (stage === "ringing") end(until <= Date.now() ? "missed" : "declined");
    if (stage === "answered") end("ended");
  }

  /** The page tells how that goes. */
  async function send(from: Call, action: string): Promise<boolean> {
    const isOn = currentRing() !== null;
    enter(from, "telling");
    if (isOn) end("ended");
    from.answer = report(from.ring, action);
    const arrived = await from.answer;
    if (call === from) {
      if (arrived) putAway();
      else enter(from, "lost");
    }
    // Another one may be ringing by now, and this isn't its answer.
    if (arrived && !call)
      tell(action === "got_it" || action === "remind" ? { type: action } : { type: "action", action });
    return arrived;
  }

  phone.addListener("onPress", ({ id }) => {
    if (!call) return;
    const chosen = answersOnPage(call.ring).find((_answer, index) => id === String(index));
    if (id === "answer") answer();
    else if (id === "close" || (id === "decline" && call.stage === "ringing")) leave();
    else if (chosen && call.stage !== "telling") send(call, chosen.action);
  });

  const native: CallsNative = {
    apnsEnvironment: () => "production",
    takePendingEvents: () => pending.splice(0),
    addListener(_event, listener) {
      listeners.add(listener);
      return { remove: () => listeners.delete(listener) };
    },
    currentRing,
    lastRing: () => last,
    async choose(action) {
      const from = call;
      if (!from || !currentRing()) return false;
      const arrived = await send(from, action);
      // Whoever answers in the app is told there.
      if (call === from) putAway();
      return arrived;
    },
    hangUp() {
      if (!currentRing()) return;
      putAway();
      end("ended");
    },
    say: (text) => phone.say(text),
    stopSpeaking: () => phone.say(""),
    canRingFullScreen: () => phone.canRingFullScreen(),
    openFullScreenSettings,
  };

  /** For whoever signs in next there has been no ring. */
  function forget(): void {
    native.hangUp();
    putAway();
    last = null;
    pending = [];
  }

  return { native, ring, forget };
}
