import { askToLocate, canLocate, mayLocate } from "./position.web";
import { type Reading, toReading } from "./reading";
import type { WatchOptions } from "./watch-options";

/** A browser follows its place only while the page is open; the readings go to the same work. */
const tasks = new Map<string, (readings: Reading[]) => Promise<void>>();
const watches = new Map<string, number>();

export function defineLocationTask(task: string, work: (readings: Reading[]) => Promise<void>): void {
  tasks.set(task, work);
}

/** A page can't tell. */
export const isLocationOn = async (): Promise<boolean> => true;

export const canWatchInBackground = async (): Promise<boolean> => canLocate();
export const mayWatchInBackground = mayLocate;
export const askToWatchInBackground = askToLocate;

/** A browser saves none on a page that is open. */
export const askToSpareFromBatterySaving = async (): Promise<void> => {};

export async function startWatching(task: string, { ms }: WatchOptions): Promise<void> {
  await stopWatching(task);
  let last = Number.NEGATIVE_INFINITY;
  const watch = navigator.geolocation.watchPosition((found) => {
    if (found.timestamp - last < ms) return;
    last = found.timestamp;
    tasks.get(task)?.([toReading(found)]);
  });
  watches.set(task, watch);
}

export const isWatching = async (task: string): Promise<boolean> => watches.has(task);

export async function stopWatching(task: string): Promise<void> {
  const watch = watches.get(task);
  if (watch !== undefined) navigator.geolocation.clearWatch(watch);
  watches.delete(task);
}
