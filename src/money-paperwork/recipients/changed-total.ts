import { money } from "@/screen-kit/words";

/** Tells of a paper that comes to something else by now than the user has `seen`, which is nothing until it was read. */
export const changedTotal = (paper: string, seen: number | undefined, now = seen): string | undefined =>
  seen === undefined || now === seen
    ? undefined
    : `${paper} has changed meanwhile: it comes to ${money(now, true)} now, not ${money(seen, true)}.`;
