import { startOfDay } from "date-fns/startOfDay";
import { useSyncExternalStore } from "react";
import { isActive, onAppState } from "@/platform/app-state";
import type { Instant } from "@/records/time";

const MINUTE = 60_000;

const watchers = new Set<() => void>();
let nextMinute: ReturnType<typeof setTimeout> | undefined;
let stopListening = () => {};

const thisMinute = (): Instant => Math.floor(Date.now() / MINUTE) * MINUTE;

/**
 * The phone's script engine remembers how far stretches of time lie from UTC, and nobody tells it that the phone has
 * come to another time zone. Dates that lie further apart than it can remember make it ask the phone again.
 */
function followTimeZone() {
  const year = 3e10;
  for (let at = 0; at < 100 * year; at += year) new Date(at).getTimezoneOffset();
}

function tick() {
  followTimeZone();
  nextMinute = setTimeout(tick, thisMinute() + MINUTE - Date.now());
  for (const look of watchers) look();
}

function start() {
  if (isActive()) tick();
  stopListening = onAppState((state) => {
    clearTimeout(nextMinute);
    if (state === "active") tick();
  });
}

function stop() {
  clearTimeout(nextMinute);
  stopListening();
}

function watch(look: () => void): () => void {
  watchers.add(look);
  if (watchers.size === 1) start();
  return () => {
    watchers.delete(look);
    if (!watchers.size) stop();
  };
}

/**
 * The current minute, for whatever a screen works out from the time. It moves each minute and when the user comes back
 * to the app; a clock that is read while drawing would stand still.
 */
export const useNow = (): Instant => useSyncExternalStore(watch, thisMinute);

/** The midnight that today began with, for long lists: they needn't be sorted and drawn again each minute. */
export const useToday = (): Instant => startOfDay(useNow()).getTime();
