import { onSessionChange } from "@/app-frame/session";
import { sharedValue } from "@/platform/shared-value";

/** How far the files of one place are. */
export interface UploadState {
  underWay?: {
    /** The one that is going up, counted from 1. */
    number: number;
    total: number;
    /** How much of it has gone, up to 1. */
    part: number;
    name?: string;
  };
  /** How many were picked and haven't gone, since the upload failed or was stopped. */
  left: number;
}

interface Uploads<Item> {
  /** Sends one file to the place, and tells how much of it has gone. */
  send: (item: Item, to: string, onPart: (part: number) => void, signal: AbortSignal) => Promise<unknown>;
  /** For places that say which file is going up. */
  nameOf?: (item: Item) => string | null | undefined;
  /** Comes after each round, also after a failure: nobody should send again what has arrived. */
  afterwards: () => Promise<unknown>;
}

export type UploadQueue<Item> = ReturnType<ReturnType<typeof uploadQueues<Item>>>;

/** Tells of the file that failed, and asks whether to go on: with it and those behind it, or without it. */
export type AskToGoOn = (error: unknown, left: number) => Promise<"again" | "without" | null>;

const IDLE: UploadState = { left: 0 };

/**
 * Files that go up one after another to the place that they belong to: a job, a certificate. They outlive the screen that
 * picked them, so that whoever comes back finds them under way, can stop them, and goes on after a failure. What is
 * added meanwhile goes behind the others. They end with the sign-in.
 *
 *     const photosOf = uploadQueues({ send, afterwards });
 *     const { left, underWay } = useShared(photosOf(jobId).state);
 */
export function uploadQueues<Item>({ send, nameOf, afterwards }: Uploads<Item>) {
  const queues = new Map<string, ReturnType<typeof openQueue>>();
  onSessionChange((signedIn) => {
    if (signedIn) return;
    for (const queue of queues.values()) queue.leaveOut();
    queues.clear();
  });

  function openQueue(to: string) {
    const state = sharedValue(IDLE);
    let waiting: Item[] = [];
    let stopper: AbortController | undefined;

    /** Sends what waits, up to the first that fails; gives its error. */
    async function sendAll({ signal }: AbortController): Promise<unknown> {
      let sent = 0;
      try {
        for (let next = waiting[0]; next !== undefined && !signal.aborted; next = waiting[0]) {
          const name = nameOf?.(next) ?? undefined;
          const show = (part: number) =>
            state.set({ underWay: { number: sent + 1, total: sent + waiting.length, part, name }, left: 0 });
          show(0);
          await send(next, to, show, signal);
          // They may have been left out meanwhile.
          if (waiting[0] === next) waiting.shift();
          sent += 1;
        }
      } catch (error) {
        // Whoever stopped it needn't be told.
        if (!signal.aborted) return error;
      }
      return undefined;
    }

    async function run(ask: AskToGoOn): Promise<void> {
      if (stopper || !waiting.length) return;
      stopper = new AbortController();
      const error = await sendAll(stopper);
      await afterwards();
      stopper = undefined;
      state.set({ left: waiting.length });
      if (error === undefined || !waiting.length) return;
      const failed = waiting[0];
      const answer = await ask(error, waiting.length);
      // While the user was being asked, all may have been left out.
      if (answer === "without" && waiting[0] === failed) {
        waiting.shift();
        state.set({ left: waiting.length });
      }
      if (answer) await run(ask);
    }

    return {
      state,
      add(items: Item[], ask: AskToGoOn): Promise<void> {
        waiting.push(...items);
        return run(ask);
      },
      goOn: run,
      stop: () => stopper?.abort(),
      leaveOut() {
        waiting = [];
        stopper?.abort();
        state.set(IDLE);
      },
    };
  }

  return (to: string) => {
    const queue = queues.get(to) ?? openQueue(to);
    queues.set(to, queue);
    return queue;
  };
}
