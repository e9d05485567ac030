import { isDeepStrictEqual } from "node:util";

type Values = Record<string, unknown>;

const isRecord = (value: unknown): value is Values =>
  typeof value === "object" && value !== null && !Array.isArray(value);

/** Moves with every change, so it says nothing about what somebody changed. */
const MOVES_ALONG = "changedAt";

/** The members that say something about one of the two. */
const membersOf = (one: Values, other: Values): string[] =>
  Object.keys({ ...one, ...other }).filter((key) => key !== MOVES_ALONG);

/** Whether two values say the same; a member that holds `undefined` says as much as none. */
const isSame = (one: unknown, other: unknown): boolean =>
  isRecord(one) && isRecord(other)
    ? membersOf(one, other).every((key) => isSame(one[key], other[key]))
    : isDeepStrictEqual(one, other);

/**
 * Puts `to` where `from` still stands. In records it goes member by member, so what has changed since stays; when
 * nothing is left to put, the answer is `now` itself.
 */
export function changeOver(now: unknown, from: unknown, to: unknown): unknown {
  if (isRecord(now) && isRecord(from) && isRecord(to)) {
    const next: Values = { ...now };
    for (const key of membersOf(from, to)) next[key] = changeOver(now[key], from[key], to[key]);
    return Object.keys(next).some((key) => next[key] !== now[key]) ? next : now;
  }
  return isSame(from, to) || !isSame(now, from) ? now : to;
}
