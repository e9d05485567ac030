import type { AnswerOf, ArgsOf, MutationPath } from "@/server-calls/all-calls";
import { unlessSaved } from "./api-error";
import { refreshReads } from "./query-cache";
import { callServer } from "./server-client";
import { areChangesUnderWay, type ShownChange, showChanges } from "./shown-changes";

interface AtOnce {
  /** Names what is changed, by its id as a rule. */
  of: string;
  shows: ShownChange[];
}

/** Of each thing that is being changed: the newest save, and the end of those before it. */
const lines = new Map<string, { newest: symbol; end: Promise<unknown> }>();

/**
 * A save that shows at once: a tick, a count, a new order.
 *
 *     saveAtOnce("jobDates:setDone", { jobId, id, done }, { of: id, shows: [shownIn("jobDates:list", …)] }).catch(sayError)
 *
 * Quick taps all count. Saves of one thing go out one after another, and of those that wait only the newest does, so each
 * brings the whole new value, worked out from what is shown; the others answer nothing. A save that fails is taken back on
 * screen. Once the last one under way has ended, all reads are refreshed.
 */
export async function saveAtOnce<Path extends MutationPath>(
  path: Path,
  args: ArgsOf<Path>,
  { of, shows }: AtOnce,
): Promise<AnswerOf<Path> | undefined> {
  const thing = `${path} ${of}`;
  const me = Symbol(thing);
  const isNewest = () => lines.get(thing)?.newest === me;
  const shown = showChanges(shows);
  let isSent = false;

  async function send() {
    if (!isNewest()) return undefined;
    isSent = true;
    return callServer("mutation", path, args as object).catch(unlessSaved(shown.isThere));
  }

  const sending = (lines.get(thing)?.end ?? Promise.resolve()).then(send);
  lines.set(thing, { newest: me, end: sending.catch(() => {}) });
  try {
    const answer = await sending;
    if (isSent) shown.keep();
    else shown.takeOut();
    return answer;
  } catch (error) {
    shown.takeOut();
    // A newer value of the same thing is about to go out, with a success or failure of its own.
    if (isNewest()) throw error;
    return undefined;
  } finally {
    if (isNewest()) lines.delete(thing);
    if (!areChangesUnderWay()) refreshReads();
  }
}
