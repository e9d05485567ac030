import { confirm } from "@/screen-kit/dialogs";

/** Asks before a save undoes what has been done meanwhile (an edit conflict). */
export const mayUndo = (title: string, message: string): Promise<boolean> =>
  confirm(title, message, "Save mine", true, "Not yet");

/**
 * Several people write the same notes. Asks before a save takes the place of what somebody else has written there.
 * @param theirs What stands there now.
 * @param known What the user has seen there, or would save.
 */
export const mayReplace = async (theirs: string, known: readonly string[]): Promise<boolean> =>
  known.includes(theirs) ||
  (await mayUndo(
    "This has changed meanwhile",
    `${theirs ? `It says now:\n\n${theirs}` : "It's empty now."}\n\nYours would take its place.`,
  ));
