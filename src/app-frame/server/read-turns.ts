import { READS_AT_ONCE } from "@/platform/reads-at-once";

interface Asked {
  /** Names what is read. */
  of: string;
  /** Nothing of it shows yet: it goes before what is only refreshed on the same screen. */
  isFirst: boolean;
  /** How many steps back lead to where it shows: what will be seen sooner goes first. */
  stepsBack: () => number;
}

interface Turn extends Asked {
  go: (turn: Turn) => void;
  /** Ends the read, which then asks for another turn. */
  giveWay: AbortController;
}

/** Reads take turns (a concurrency limit), so that a save never waits behind them. */
let waiting: Turn[] = [];
let reading: Turn[] = [];
let ahead = 0;

const farOff = ({ isFirst, stepsBack }: Turn) => stepsBack() + (isFirst ? 0 : 0.5);
const soonestFirst = (a: Turn, b: Turn) => farOff(a) - farOff(b);

const isRoom = () => reading.length === 0 || reading.length + ahead < READS_AT_ONCE;

/** On a dead line, refreshes would hold the next screen back for as long as a read may take. */
function makeRoomFor(next: Turn): boolean {
  const refreshes = reading.filter(({ isFirst }) => !isFirst).sort(soonestFirst);
  const last = next.isFirst ? refreshes.at(-1) : undefined;
  if (!last || soonestFirst(last, next) <= 0) return false;
  end(last);
  last.giveWay.abort();
  return true;
}

function letGo(): void {
  waiting.sort(soonestFirst);
  for (const next of [...waiting]) {
    if (!isRoom() && !makeRoomFor(next)) return;
    waiting.shift();
    reading.push(next);
    next.go(next);
  }
}

function end(turn: Turn): void {
  reading = reading.filter((other) => other !== turn);
}

/** Whether a read hasn't left the phone yet: its answer will tell of whatever has been saved by now. */
export const waitsItsTurn = (of: string): boolean => waiting.some((turn) => turn.of === of);

/** Reads as soon as there is room. What `signal` ends before that never leaves. */
export async function inTurn<Answer>(
  asked: Asked,
  signal: AbortSignal,
  read: (signal: AbortSignal) => Promise<Answer>,
): Promise<Answer> {
  const turn = await itsTurn(asked, signal);
  const { signal: gaveWay } = turn.giveWay;
  try {
    return await read(AbortSignal.any([signal, gaveWay]));
  } catch (error) {
    if (!gaveWay.aborted || signal.aborted) throw error;
  } finally {
    end(turn);
    letGo();
  }
  return inTurn(asked, signal, read);
}

const itsTurn = (asked: Asked, signal: AbortSignal): Promise<Turn> =>
  new Promise((go, giveUp) => {
    const turn = { ...asked, go, giveWay: new AbortController() };
    waiting.push(turn);
    signal.addEventListener("abort", () => {
      waiting = waiting.filter((other) => other !== turn);
      giveUp(signal.reason);
    });
    // A whole page asks at once, in no order.
    Promise.resolve().then(letGo);
  });

/** Leaves room for a save, and for what can't wait either, while it is under way. */
export function goesAhead<Answer>(request: Promise<Answer>): Promise<Answer> {
  ahead += 1;
  return request.finally(() => {
    ahead -= 1;
    letGo();
  });
}
