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

export const isWorkUnderWay = () => underWay > 0 || Date.now() - lastEnd < STILL_COUNTS_FOR;
