import { refreshReads } from "@/app-frame/reading/query-cache";
import { readNow } from "@/app-frame/reading/use-rpc";
import { ApiError, gotNoAnswer, SignedOutSince } from "@/app-frame/server/api-error";
import type { AnswerOf, ArgsOf, QueryPath } from "@/server-calls/all-calls";

/**
 * Care for lost answers. A write that got none may have been saved all the same, and can't simply be made again. What is
 * read afresh tells, in a `catch` behind the write, but a colleague may have been at work meanwhile. So the question hangs on
 * what the user wanted:
 *
 *     save("ladders:rename", { id, name }).catch(didItLand("ladders:get", { id }, (ladder) => ladder.name === name))
 *
 * | The user wanted             | Behind the write | The question                                           |
 * | --------------------------- | ---------------- | ------------------------------------------------------ |
 * | it to be so: off, renamed   | `didItLand`      | Is it as they asked, whoever has done it?              |
 * | something new               | `whichLanded`    | What is there that only this write can have left?      |
 * | to settle what waits        | `isItStillOpen`  | Does it wait still? If not, somebody may have said no. |
 * | what leaves no such trace   | nothing          | They read that it may not have saved.                  |
 * | only an answer              | `savesNothing`   | None: it may simply be asked again.                    |
 *
 * `didItEverLand` and `whichEverLanded` ask after a refusal, too, where an earlier try may have done it, or somebody else:
 * what is gone can't be removed again. A read that fails leaves it open, and the user is told so. What is added to a list
 * goes through `useAddOnce`.
 */

/** A yes or a no, or undefined where that can't be told. */
type Told = boolean | undefined;

/** What tells: a call to read, with the question over its answer, or a check of one's own. No answer tells nothing. */
type Telling<Path extends QueryPath> =
  | [path: Path, args: ArgsOf<Path>, isSo: (answer: NonNullable<AnswerOf<Path>>) => Told]
  | [isSo: () => Told | Promise<Told>];

async function look<Path extends QueryPath>(telling: Telling<Path>): Promise<Told> {
  if (telling.length === 1) return telling[0]();
  const [path, args, isSo] = telling;
  const answer = await readNow(path, args);
  return answer == null ? undefined : isSo(answer);
}

/** Looks for what nothing but the write can have left on the server, and which stands in for the answer. */
type Find<Found> = () => Promise<Found | null | undefined>;

export const whichLanded =
  <Found>(find: Find<Found>) =>
  async (error: unknown): Promise<Found> => {
    if (!gotNoAnswer(error)) throw error;
    const found = await find().catch(() => {
      throw error;
    });
    if (found == null) throw notSaved(error);
    // It ends as any other save.
    await refreshReads();
    return found;
  };

export const whichEverLanded =
  <Found>(find: Find<Found>) =>
  async (error: unknown): Promise<Found> => {
    if (error instanceof SignedOutSince) throw error;
    if (gotNoAnswer(error)) return whichLanded(find)(error);
    const found = await find().catch(() => undefined);
    if (found == null) throw error;
    // The screen showed it as it was before.
    await refreshReads();
    return found;
  };

/** The question as a search: one that can't be told fails, which leaves it open. */
const findBy =
  <Path extends QueryPath>(telling: Telling<Path>): Find<true> =>
  async () => {
    const isSo = await look(telling);
    if (isSo === undefined) throw new Error("Nothing tells whether it is saved");
    return isSo || null;
  };

export const didItLand =
  <Path extends QueryPath>(...telling: Telling<Path>) =>
  async (error: unknown): Promise<undefined> => {
    await whichLanded(findBy(telling))(error);
  };

export const didItEverLand =
  <Path extends QueryPath>(...telling: Telling<Path>) =>
  async (error: unknown): Promise<undefined> => {
    await whichEverLanded(findBy(telling))(error);
  };

/** Behind a call that works something out and changes nothing, such as a suggestion. */
export const savesNothing = (error: unknown): never => {
  throw gotNoAnswer(error) ? notSaved(error) : error;
};

export const SETTLED_UNHEARD = "It's decided, but no answer came. Check that it went as you wanted.";

/** For a yes or a no to what waits, a removal from a list of offers and the like. It never ends in a success. */
export const isItStillOpen =
  <Path extends QueryPath>(...telling: Telling<Path>) =>
  async (error: unknown): Promise<never> => {
    if (!gotNoAnswer(error)) {
      // Most likely somebody else was faster, and the screen shows it as it was before.
      void refreshReads();
      throw error;
    }
    const waits = await look(telling).catch(() => undefined);
    if (waits === undefined) throw error;
    throw waits ? notSaved(error) : new ApiError(SETTLED_UNHEARD, error.status, true);
  };

/** Somebody has looked: it may be tried again. */
const notSaved = ({ message, status }: ApiError) => new ApiError(message, status);
