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

const stillThere = new Set<() => boolean>();

/** Counts as well for as long as it says so: what is half typed, what waits to go up. Gives the way to stop. */
export function countWhile(isThere: () => boolean): () => void {
  stillThere.add(isThere);
  return () => void stillThere.delete(isThere);
}

export const isWorkUnderWay = () =>
  underWay > 0 || Date.now() - lastEnd < STILL_COUNTS_FOR || [...stillThere].some((isThere) => isThere());
