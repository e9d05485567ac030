/** How long requests may take. The platform itself would wait for ever on a silent connection. */
export const READ_LIMIT = 20_000;
export const WRITE_LIMIT = 30_000;
/** For what makes the server think: mail, drafts, prices. */
export const SLOW_LIMIT = 120_000;

/** Ends a request, the reading of its answer included, after the given time, or earlier with the caller's signal. */
export const timeLimit = (ms: number, signal?: AbortSignal): AbortSignal =>
  signal ? AbortSignal.any([signal, AbortSignal.timeout(ms)]) : AbortSignal.timeout(ms);

/** What a piece of work gives, or a failure as soon as `end` has come. The work itself isn't stopped. */
export const until = <T>(end: AbortSignal, work: Promise<T>): Promise<T> =>
  Promise.race([work, new Promise<never>((_, reject) => end.addEventListener("abort", () => reject(end.reason)))]);

/** What a slow piece of work gives, or null when the time is up first. The work itself isn't stopped. */
export function within<T>(ms: number, work: Promise<T>): Promise<T | null> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(resolve, ms, null);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
