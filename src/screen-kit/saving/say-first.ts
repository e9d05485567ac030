import { ApiError, SignedOutSince } from "@/app-frame/server/api-error";

/** Puts in front of a failure what has come of the save all the same. */
export const sayFirst =
  (words: string) =>
  (error: unknown): never => {
    if (!(error instanceof ApiError) || error instanceof SignedOutSince) throw error;
    throw new ApiError(`${words} ${error.message}`, error.status, error.mayHaveSaved);
  };
