import type { CallsModule } from "@/platform/calls-module-types";
import { runTask } from "./task-manager";

/** Presses a button on the page of a ring, or on the phone's own notice of it: "answer", "decline", "0". */
export let pressOnRing: (id: string) => void = () => {};

export const callsModule: jest.Mocked<CallsModule> = {
  ring: jest.fn(),
  stopRinging: jest.fn(),
  show: jest.fn(),
  close: jest.fn(),
  say: jest.fn(),
  canRingFullScreen: jest.fn(() => true),
  addListener: jest.fn((_event, listener) => {
    pressOnRing = (id) => listener({ id });
  }),
};

/** Builds come without this module, so only a file that imports this one has it. */
Object.assign(globalThis.expo.modules, { ZovriCalls: callsModule });

/** Hands the app what the push service has brought for it. */
export const receiveMessage = (data: unknown): Promise<unknown> =>
  runTask("zovri-message", { notification: null, data: { dataString: JSON.stringify(data) } });
