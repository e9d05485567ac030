/**
 * For taking off what the user sees somewhere: fails when somebody else has put another in its place meanwhile, which
 * would come off unseen. What is gone already may be taken off again.
 *
 * @param seen What it is called on the screen.
 * @param now What stands there by a fresh read.
 */
export function checkUnchanged(seen: string | undefined, now: string | undefined): void {
  if (now && now !== seen) throw new Error(`Somebody else has changed this meanwhile. It's ${now} now.`);
}
