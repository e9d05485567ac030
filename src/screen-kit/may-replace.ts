import { confirm } from "./dialogs";

/**
 * Several people write the same notes. Asks before a save takes the place of what somebody else has written there.
 * @param theirs What stands there now.
 * @param known What the user has seen there, or would save.
 */
export const mayReplace = async (theirs: string, known: readonly string[]): Promise<boolean> =>
  known.includes(theirs) ||
  (await confirm(
    "Somebody else has changed this",
    `${theirs ? `It says now:\n\n${theirs}` : "It's empty now."}\n\nYours would take its place.`,
    "Save mine",
    true,
    "Not yet",
  ));
