import { readJson, writeJson } from "@/platform/json-file";

/**
 * Android opens an app that it had ended with the tap that had first opened it, however many have followed, and so does a
 * restart into an update. So the names of the taps that have been followed are kept, the latest first.
 */
const HANDLED = "handled-taps.json";
const MOST_KEPT = 200;

function handledTaps(): unknown[] {
  const kept = readJson(HANDLED);
  return Array.isArray(kept) ? kept : [];
}

/** Whether this tap, on a notification or a link, has been followed before. */
export const isTapHandled = (tap: string): boolean => handledTaps().includes(tap);

export function markTapHandled(tap: string): void {
  try {
    writeJson(HANDLED, [tap, ...handledTaps()].slice(0, MOST_KEPT));
  } catch {
    // On a full phone it may open once more.
  }
}
