import { confirm } from "@/screen-kit/dialogs";
import { useInFront } from "@/screen-kit/page/use-in-front";

/** Asks before a save undoes what has been done meanwhile (an edit conflict). */
export const mayUndo = (title: string, message: string): Promise<boolean> =>
  confirm(title, message, "Save mine", true, "Not yet");

/** The same once its form is in front, for one that stays open until it is saved. */
export function useMayUndo() {
  const inFront = useInFront();
  return async (title: string, message: string): Promise<boolean> => {
    await inFront();
    return mayUndo(title, message);
  };
}

/**
 * Several people write the same notes. Gives a way to ask before a save takes the place of what somebody else has written
 * there: `theirs` is what stands there now, `known` what the user has seen there, or would save.
 */
export function useMayReplace() {
  const ask = useMayUndo();
  return async (theirs: string, known: readonly string[]): Promise<boolean> =>
    known.includes(theirs) ||
    ask(
      "This has changed meanwhile",
      `${theirs ? `It says now:\n\n${theirs}` : "It's empty now."}\n\nYours would take its place.`,
    );
}
