import type { CallsModule, RingEvent } from "@/platform/calls-module-types";
import type { RingCard } from "@/records/ring";

const listeners = new Set<(event: RingEvent) => void>();
/** What happened to rings while nobody listened. */
export const pendingRingEvents: RingEvent[] = [];

/** Has the phone tell of a ring. */
export const tellRingEvent = (event: RingEvent): void => {
  for (const listener of listeners) listener(event);
};

/** The ring that is still on. */
export const onPhone: { ring: RingCard | null } = { ring: null };

export const callsModule: CallsModule = {
  apnsEnvironment: () => "production",
  takePendingEvents: () => pendingRingEvents.splice(0),
  addListener: (_event, listener) => {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  },
  currentRing: () => onPhone.ring,
  lastRing: () => null,
  choose: jest.fn(),
  hangUp: jest.fn(),
  say: jest.fn(),
  stopSpeaking: jest.fn(),
  canRingFullScreen: () => true,
  openFullScreenSettings: jest.fn(),
};

/** Builds come without this module, so only a file that imports this one has it. */
Object.assign(globalThis.expo.modules, { ZovriCalls: callsModule });
