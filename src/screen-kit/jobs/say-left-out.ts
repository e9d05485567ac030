import { mayHaveSaved, SignedOutSince, wordsOf } from "@/app-frame/server/api-error";
import { failureTitle, sayErrorAs } from "../dialogs";

/** Names what a job that was just started lacks: the failure alone would read as if there were no job. */
export const sayLeftOut = (what: string) => (error: unknown) => {
  if (error instanceof SignedOutSince) throw error;
  const state = mayHaveSaved(error) ? "may be missing" : "isn't on it yet";
  const words = `The job is started, but ${what} ${state}. ${wordsOf(error, "Something went wrong.")}`;
  sayErrorAs(failureTitle(error), new Error(words, { cause: error }));
};
