import type { EntityDetail } from "@/records/entities";
import type { ThreadDetail } from "@/records/mail";
import { ApiError, gotNoAnswer } from "./api-error";
import { refreshReads } from "./query-cache";
import { readNow } from "./use-rpc";

/**
 * Care for lost answers. A write that got none may have been saved all the same, and can't simply be made again. So what is
 * read afresh tells, in a `catch` behind the write:
 *
 *     save("entities:archive", { entityId }).catch(didItLand(async () => (await readNow(…)).archived))
 *
 * |                        | Did it land?    | Which record has it left? |
 * | ---------------------- | --------------- | ------------------------- |
 * | Asked after silence    | `didItLand`     | `whichLanded`             |
 * | After a refusal, too   | `didItEverLand` | `whichEverLanded`         |
 *
 * A refusal counts where an earlier try may have done it, or somebody else: what is gone can't be removed again. A read that
 * fails leaves it open, and the user is told so. What is added to a list goes through `useAddOnce`.
 */

/** Whether it is saved now; undefined when that tells nothing. */
type Check = () => boolean | undefined | Promise<boolean | undefined>;

/** Looks for what the write has left on the server, which stands in for the answer. */
type Find<Found> = () => Promise<Found | null | undefined>;

export const whichLanded =
  <Found>(find: Find<Found>) =>
  async (error: unknown): Promise<Found> => {
    if (!gotNoAnswer(error)) throw error;
    const found = await find().catch(() => {
      throw error;
    });
    if (found == null) throw notSaved(error);
    return found;
  };

export const whichEverLanded =
  <Found>(find: Find<Found>) =>
  async (error: unknown): Promise<Found> => {
    if (gotNoAnswer(error)) return whichLanded(find)(error);
    const found = await find().catch(() => undefined);
    if (found == null) throw error;
    // The screen showed it as it was before.
    await refreshReads();
    return found;
  };

/** A check as a search: one that tells nothing fails, which leaves it open. */
const findBy =
  (isSaved: Check): Find<true> =>
  async () => {
    const saved = await isSaved();
    if (saved === undefined) throw new Error("Nothing tells whether it is saved");
    return saved || null;
  };

export const didItLand =
  (isSaved: Check) =>
  async (error: unknown): Promise<undefined> => {
    await whichLanded(findBy(isSaved))(error);
  };

export const didItEverLand =
  (isSaved: Check) =>
  async (error: unknown): Promise<undefined> => {
    await whichEverLanded(findBy(isSaved))(error);
  };

/** `didItLand` for what shows on a record or around it. */
export const didItLandOn = (entityId: string, isSaved: (detail: EntityDetail) => boolean | undefined) =>
  didItLand(async () => {
    const detail = await readNow("entities:getDetail", { entityId });
    return detail ? isSaved(detail) : undefined;
  });

/** `didItLand` for what shows on an e-mail conversation. */
export const didItLandOnThread = (threadId: string, isSaved: (detail: ThreadDetail) => boolean) =>
  didItLand(async () => {
    const detail = await readNow("inbox:getThread", { threadId });
    return detail ? isSaved(detail) : undefined;
  });

/** Somebody has looked: it may be tried again. */
const notSaved = ({ message, status }: ApiError) => new ApiError(message, status);
