/** The one error of a failed server call. Its message is fit to show as it stands. */
export class ApiError extends Error {
  override name = "ApiError";

  /** @param status 0 when the server gave no answer, 401 when the user must sign in again, else the reply's status. */
  constructor(
    message: string,
    readonly status: number,
  ) {
    super(message);
  }
}

/** Whether nobody knows what became of a call: it went out and no answer came. */
export const gotNoAnswer = (error: unknown) => error instanceof ApiError && error.status === 0;

/**
 * For a write that can't be done twice: when no answer came, the reads, fresh again by then, tell whether it was saved.
 * `await remove({ id }).catch(unlessSaved(() => !isStillThere(id)))`
 */
export const unlessSaved =
  (isSaved: () => boolean | undefined | Promise<boolean>) =>
  async (error: unknown): Promise<void> => {
    if (!gotNoAnswer(error) || !(await isSaved())) throw error;
  };

/** For a read that only helps with a write: a server that refuses it doesn't hold the write up, but no signal does. */
export const unlessRefused = (error: unknown): undefined => {
  if (gotNoAnswer(error)) throw error;
};

export const NO_ANSWER = "Can't reach Zovri. Check your signal and try again.";
