/** How long requests may take. The platform itself would wait for ever on a silent connection. */
export const READ_LIMIT = 20_000;
export const WRITE_LIMIT = 30_000;

/** Ends a request, the reading of its answer included, after the given time, or earlier with the caller's signal. */
export const timeLimit = (ms: number, signal?: AbortSignal): AbortSignal =>
  signal ? AbortSignal.any([signal, AbortSignal.timeout(ms)]) : AbortSignal.timeout(ms);
