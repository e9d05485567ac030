import { isPhoneRefusal } from "@/platform/phone-refusal";

/** The one error of a failed server call. Its message is fit to show as it stands. */
export class ApiError extends Error {
  override name = "ApiError";

  /**
   * @param status 0 when the server gave no answer, 401 when the user must sign in again, else the reply's status.
   * @param mayHaveSaved A write went out and nobody knows what became of it.
   * @param ranOutOfTime Nothing broke, but no answer came in time. The next try would most likely wait as long.
   * @param said The server's own words, where `message` may stand in for them.
   */
  constructor(
    message: string,
    readonly status: number,
    readonly mayHaveSaved = false,
    readonly ranOutOfTime = false,
    readonly said = message,
  ) {
    super(message);
  }
}

export const SIGN_IN_AGAIN = "Please sign in again.";

/**
 * Whoever asked has signed out since. It ends the save that the request was a part of: what that would send next would go
 * out in the name of the next user. Nobody is left to be told.
 */
export class SignedOutSince extends ApiError {
  constructor() {
    super(SIGN_IN_AGAIN, 401);
  }
}

/** What the server itself has said of a failure: for who looks for something in it, and not always fit to show. */
export const saidOf = (error: unknown): string => (error instanceof ApiError ? error.said : "");

/** Whether nobody knows what became of a call: it went out, and no answer came from the server itself. */
export const gotNoAnswer = (error: unknown): error is ApiError =>
  error instanceof ApiError && (error.status === 0 || error.mayHaveSaved);

/** Whether a write failed and may be saved all the same, also after somebody has looked. */
export const mayHaveSaved = (error: unknown): boolean => error instanceof ApiError && error.mayHaveSaved;

/**
 * For a read that only helps with a write: a server that refuses it doesn't hold the write up. No signal does, and so does a
 * sign-in that is over.
 */
export const nothingIfRefused = (error: unknown): undefined => {
  if (gotNoAnswer(error) || (error instanceof ApiError && error.status === 401)) throw error;
};

/** What the engine throws tells of a mistake in the app: nobody else should have to read it. */
const MISTAKES = ["TypeError", "RangeError", "ReferenceError", "SyntaxError"];

const isFitToShow = (error: unknown): error is Error =>
  error instanceof Error && !!error.message && !MISTAKES.includes(error.name) && !isPhoneRefusal(error);

/** The words of a failure; `fallback` where it brings none that are fit to show. */
export const wordsOf = (error: unknown, fallback = "Something went wrong. Try again."): string =>
  isFitToShow(error) ? error.message : fallback;

export const NO_ANSWER = "Can't reach Zovri. Check your signal and try again.";
