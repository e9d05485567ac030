/** The phone tells of leaving the app and coming back to it a moment before or after the work itself ends. */
const STILL_COUNTS_FOR = 2_000;

const underWay = new Set<Promise<unknown>>();
let lastEnd = Number.NEGATIVE_INFINITY;

/**
 * Counts work that a restart of the app would throw away, for as long as it takes: a write, an upload, and whatever
 * sends the user out of the app and back with an answer (the camera, a picker, a share sheet, a permission question).
 */
export function countAsUnderWay<T>(work: Promise<T>): Promise<T> {
  underWay.add(work);
  return work.finally(() => {
    underWay.delete(work);
    lastEnd = Date.now();
  });
}

const asked = new Set<Promise<unknown>>();
const givenUp = new Set<Promise<unknown>>();

/** Counts what Android asks in the app's window: a picker, the camera, a permission. */
export function countAsAsked<T>(work: Promise<T>): Promise<T> {
  asked.add(work);
  return countAsUnderWay(work).finally(() => {
    asked.delete(work);
    givenUp.delete(work);
  });
}

/** Once that window is closed, no answer comes: what was asked there counts no longer. */
export function giveUpAsked(): void {
  for (const work of asked) {
    underWay.delete(work);
    givenUp.add(work);
  }
  asked.clear();
}

/** Whether something will never be answered. Android then opens nothing of its kind for these scripts any more. */
export const isStuck = () => givenUp.size > 0;

const stillThere = new Set<() => boolean>();

/** Counts as well for as long as it says so: what is half typed, what waits to go up. Gives the way to stop. */
export function countWhile(isThere: () => boolean): () => void {
  stillThere.add(isThere);
  return () => void stillThere.delete(isThere);
}

const isSomethingThere = () => [...stillThere].some((isThere) => isThere());

export const isWorkUnderWay = () => underWay.size > 0 || Date.now() - lastEnd < STILL_COUNTS_FOR || isSomethingThere();
