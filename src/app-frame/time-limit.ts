/** How long requests may take. The platform itself would wait for ever on a silent connection. */
export const READ_LIMIT = 20_000;
export const WRITE_LIMIT = 30_000;

/** Ends a request after the given time. It covers the reading of the answer's body as well. */
export function timeLimit(ms: number): AbortSignal {
  const controller = new AbortController();
  setTimeout(() => controller.abort(), ms);
  return controller.signal;
}
