import { gotNoAnswer, unlessFound } from "./api-error";
import { refreshReads } from "./query-cache";

/**
 * `unlessFound` for what can be done only once, such as issuing an invoice. A try without an answer may have done it, and
 * then the next one is refused: either way the record itself tells.
 */
export const unlessDone =
  <Found>(find: () => Promise<Found | undefined>) =>
  async (error: unknown): Promise<Found> => {
    if (gotNoAnswer(error)) return unlessFound(find)(error);
    const found = await find().catch(() => undefined);
    if (found === undefined) throw error;
    // The screen showed it as it was before.
    await refreshReads();
    return found;
  };
