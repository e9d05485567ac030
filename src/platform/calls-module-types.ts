import type { RingCard } from "@/records/ring";

/** What happens to a ring. */
export type RingEvent =
  | { type: "ringing"; ring: RingCard }
  | { type: "answered" | "ended" | "declined" | "missed" | "got_it" | "remind" }
  | { type: "action"; action: string }
  | { type: "speaker"; on: boolean };

/** The app's own native module for rings and the voice. */
export interface CallsModule {
  /** The name of the push environment that this build rings through. */
  apnsEnvironment(): string;
  /** The events since the last take, oldest first; each is handed over once. */
  takePendingEvents(): RingEvent[];
  addListener(event: "onRingEvent", listener: (event: RingEvent) => void): { remove(): void };
  /** The ring that is ringing or on the call now. */
  currentRing(): RingCard | null;
  lastRing(): RingCard | null;
  /** Answers the ring in progress; the module tells the server. Only `false` says that this has failed. */
  choose(action: string): Promise<boolean> | undefined;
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
