/**
 * Reads take turns, so that a save never waits behind them: phones and browsers have six connections to a server, and one
 * stays free for the next save.
 */
const AT_ONCE = 5;

interface Asked {
  /** Names what is read. */
  of: string;
  /** Nothing of it shows yet, so somebody waits for it: it goes before what is only refreshed. */
  isFirst: boolean;
}

interface Turn extends Asked {
  go: () => void;
}

const waiting: Turn[] = [];
let reading = 0;
let ahead = 0;

const isRoom = () => reading === 0 || reading + ahead < AT_ONCE;

function letGo(): void {
  while (waiting.length && isRoom()) {
    reading += 1;
    waiting.shift()?.go();
  }
}

/** Whether a read hasn't left the phone yet: its answer will tell of whatever has been saved by now. */
export const waitsItsTurn = (of: string): boolean => waiting.some((turn) => turn.of === of);

/** Reads as soon as there is room. What `signal` ends before that never leaves. */
export async function inTurn<Answer>(asked: Asked, signal: AbortSignal, read: () => Promise<Answer>): Promise<Answer> {
  await untilItsTurn(asked, signal);
  try {
    return await read();
  } finally {
    reading -= 1;
    letGo();
  }
}

const untilItsTurn = (asked: Asked, signal: AbortSignal): Promise<void> =>
  new Promise((go, giveUp) => {
    const turn = { ...asked, go };
    const firstRefresh = waiting.findIndex(({ isFirst }) => !isFirst);
    waiting.splice(asked.isFirst && firstRefresh >= 0 ? firstRefresh : waiting.length, 0, turn);
    signal.addEventListener("abort", () => {
      const place = waiting.indexOf(turn);
      if (place >= 0) waiting.splice(place, 1);
      giveUp(signal.reason);
    });
    letGo();
  });

/** For a save, or anything else that takes no turn: while it is under way, one read fewer goes out. */
export function goesAhead<Answer>(request: Promise<Answer>): Promise<Answer> {
  ahead += 1;
  return request.finally(() => {
    ahead -= 1;
    letGo();
  });
}
