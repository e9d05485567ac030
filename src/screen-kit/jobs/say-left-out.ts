import { ApiError, wordsOf } from "@/app-frame/api-error";
import { failureTitle, sayErrorAs } from "../dialogs";

/** Names what a job that was just started lacks: the failure alone would read as if there were no job. */
export const sayLeftOut = (what: string) => (error: unknown) => {
  const isUnsure = error instanceof ApiError && error.mayHaveSaved;
  const words = `The job is started, but ${what} ${isUnsure ? "may be missing" : "isn't on it yet"}. ${wordsOf(error, "Something went wrong.")}`;
  sayErrorAs(failureTitle(error), new Error(words, { cause: error }));
};
