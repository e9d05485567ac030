import { dayWords } from "./day-words";

/**
 * For taking off what the user sees somewhere: fails when somebody else has put another in its place meanwhile, which
 * would come off unseen. What is gone already may be taken off again.
 *
 * @param seen What it is called on the screen, if that is known.
 * @param now What stands there by a fresh read.
 */
export function checkUnchanged(seen: string | undefined, now: string | undefined): void {
  if (seen && now && now !== seen) throw new Error(`Somebody else has changed this meanwhile. It's ${now} now.`);
}

/** The same for a date that the user sees on one day and somebody else has moved to another. */
export const checkSameDay = (seen: string | undefined, now: { day: string } | undefined): void =>
  checkUnchanged(seen && dayWords(seen), now && dayWords(now.day));
