import { ApiError } from "@/app-frame/api-error";
import { failureTitle, sayErrorAs } from "../dialogs";

/** Names what a job that was just started lacks: the failure alone would read as if there were no job. */
export const sayLeftOut = (what: string) => (error: unknown) => {
  const why = error instanceof Error ? error.message : "Something went wrong.";
  const isUnsure = error instanceof ApiError && error.mayHaveSaved;
  const words = `The job is started, but ${what} ${isUnsure ? "may be missing" : "isn't on it yet"}. ${why}`;
  sayErrorAs(failureTitle(error), new Error(words, { cause: error }));
};
