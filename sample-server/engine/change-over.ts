import { isDeepStrictEqual } from "node:util";

type Values = Record<string, unknown>;

const isRecord = (value: unknown): value is Values =>
  typeof value === "object" && value !== null && !Array.isArray(value);

/** Moves with every change, so it says nothing about what somebody changed. */
const MOVES_ALONG = "changedAt";

/**
 * Puts `to` where `from` still stands. In records it goes member by member, so what has changed since stays; when
 * nothing is left to put, the answer is `now` itself.
 */
export function changeOver(now: unknown, from: unknown, to: unknown): unknown {
  if (isRecord(now) && isRecord(from) && isRecord(to)) {
    const next: Values = { ...now };
    for (const key of Object.keys({ ...from, ...to }))
      if (key !== MOVES_ALONG) next[key] = changeOver(now[key], from[key], to[key]);
    return Object.keys(next).some((key) => next[key] !== now[key]) ? next : now;
  }
  return isDeepStrictEqual(from, to) || !isDeepStrictEqual(now, from) ? now : to;
}
