/** The phone tells of leaving the app and coming back to it a moment before or after the work itself ends. */
const STILL_COUNTS_FOR = 2_000;

let underWay = 0;
let lastEnd = Number.NEGATIVE_INFINITY;

/**
 * Counts work that a restart of the app would throw away, for as long as it takes: a write, an upload, and whatever
 * sends the user out of the app and back with an answer (the camera, a picker, a share sheet, a permission question).
 */
export function countAsUnderWay<T>(work: Promise<T>): Promise<T> {
  underWay += 1;
  return work.finally(() => {
    underWay -= 1;
    lastEnd = Date.now();
  });
}

let asked = 0;

/** Counts what Android asks in the app's window: a picker, the camera, a permission. Once that is closed, no answer comes. */
export function countAsAsked<T>(work: Promise<T>): Promise<T> {
  asked += 1;
  return countAsUnderWay(work).finally(() => {
    asked -= 1;
  });
}

const stillThere = new Set<() => boolean>();

/** Counts as well for as long as it says so: what is half typed, what waits to go up. Gives the way to stop. */
export function countWhile(isThere: () => boolean): () => void {
  stillThere.add(isThere);
  return () => void stillThere.delete(isThere);
}

const isSomethingThere = () => [...stillThere].some((isThere) => isThere());

export const isWorkUnderWay = () => underWay > 0 || Date.now() - lastEnd < STILL_COUNTS_FOR || isSomethingThere();

/** Whether an answer from the app's window is all that is waited for. */
export const isOnlyAsked = () => asked > 0 && underWay === asked && !isSomethingThere();
