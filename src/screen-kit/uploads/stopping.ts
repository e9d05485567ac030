const stopped = () => new Error("The upload was stopped.");

/** Throws once the user has stopped the upload. */
export function checkStop(signal?: AbortSignal): void {
  if (signal?.aborted) throw stopped();
}

/** Waits for work that can't be stopped itself and does no harm if it goes on, but only until the user stops. */
export function untilStopped<T>(work: Promise<T>, signal?: AbortSignal): Promise<T> {
  const stop = new Promise<never>((_resolve, reject) => {
    signal?.addEventListener("abort", () => reject(stopped()));
  });
  return Promise.race([work, stop]);
}

/** Waits, but not on after a stop. */
export const pause = (ms: number, signal?: AbortSignal): Promise<void> =>
  new Promise((resolve) => {
    const timer = setTimeout(resolve, ms);
    signal?.addEventListener("abort", () => {
      clearTimeout(timer);
      resolve();
    });
  });
