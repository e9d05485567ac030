/** The one error of a failed server call. Its message is fit to show as it stands. */
export class ApiError extends Error {
  override name = "ApiError";

  /**
   * @param status 0 when the server gave no answer, 401 when the user must sign in again, else the reply's status.
   * @param mayHaveSaved A write went out and nobody knows what became of it.
   * @param ranOutOfTime Nothing broke, but no answer came in time. The next try would most likely wait as long.
   */
  constructor(
    message: string,
    readonly status: number,
    readonly mayHaveSaved = false,
    readonly ranOutOfTime = false,
  ) {
    super(message);
  }
}

/** Whether nobody knows what became of a call: it went out, and no answer came from the server itself. */
export const gotNoAnswer = (error: unknown): error is ApiError =>
  error instanceof ApiError && (error.status === 0 || error.mayHaveSaved);

/**
 * For a write that can't be done twice: when no answer came, what is read afresh tells whether it was saved.
 * `await save("entities:archive", { entityId }).catch(unlessSaved(async () => (await readNow(…)).archived))`
 * A read that fails, or tells nothing, leaves it open; the user is told so.
 */
export const unlessSaved =
  (isSaved: () => boolean | undefined | Promise<boolean | undefined>) =>
  async (error: unknown): Promise<undefined> => {
    if (!gotNoAnswer(error)) throw error;
    const saved = await Promise.resolve()
      .then(isSaved)
      .catch(() => undefined);
    if (saved === undefined) throw error;
    if (!saved) throw new ApiError(error.message, error.status);
  };

/** `unlessSaved` for taking something off: once it is gone, it doesn't matter which try has done it, or whose. */
export const unlessGone =
  (isGone: () => Promise<boolean | undefined>) =>
  async (error: unknown): Promise<undefined> => {
    if (gotNoAnswer(error)) return unlessSaved(isGone)(error);
    if (!(await isGone().catch(() => false))) throw error;
  };

/**
 * The same where the answer is needed: what the write has left on the server stands in for it.
 * `const link = await save("portal:issue", { projectId }).catch(unlessFound(() => readNow("portal:forProject", …)))`
 */
export const unlessFound =
  <Found>(find: () => Promise<Found | null | undefined>) =>
  async (error: unknown): Promise<Found> => {
    if (!gotNoAnswer(error)) throw error;
    const found = await find().catch(() => {
      throw error;
    });
    if (found == null) throw new ApiError(error.message, error.status);
    return found;
  };

/** For a read that only helps with a write: a server that refuses it doesn't hold the write up, but no signal does. */
export const unlessRefused = (error: unknown): undefined => {
  if (gotNoAnswer(error)) throw error;
};

export const NO_ANSWER = "Can't reach Zovri. Check your signal and try again.";
