import { queryCache } from "@/app-frame/query-cache";
import { saveAtOnce } from "@/app-frame/save-at-once";
import { type ShownChange, shownIn } from "@/app-frame/shown-changes";
import { readKey } from "@/app-frame/use-rpc";
import type { PrintRun, QueueEntry } from "@/records/floor";
import type { AnswerOf } from "@/server-calls/all-calls";

/** The cache's key of the queue. */
export const QUEUE = readKey("routes:queue");

/** Everything that changes how far a step is goes out in one line, also what is ticked elsewhere in the app. */
const inLineWith = "processes:setStepDone" as const;

/** The last save of each step, and of each run on its way back, that is under way. What builds on it waits for it. */
const underWay = new Map<string, Promise<unknown>>();

async function inTurn<Answer>(id: string, saving: Promise<Answer>): Promise<Answer> {
  underWay.set(id, saving);
  try {
    return await saving;
  } finally {
    if (underWay.get(id) === saving) underWay.delete(id);
  }
}

export const othersEnded = (stepIds: readonly string[]) => Promise.allSettled(stepIds.map((id) => underWay.get(id)));

const without = (stepIds: readonly string[]): ShownChange =>
  shownIn("routes:queue", (queue) => {
    const entries = queue.entries.filter(({ stepId }) => !stepIds.includes(stepId));
    return entries.length === queue.entries.length ? queue : { ...queue, entries };
  });

/** Also the pieces of the run that can't be done yet. */
const withoutRun = (runId: string): ShownChange =>
  shownIn("routes:queue", (queue) => {
    const entries = queue.entries.filter((entry) => entry.runId !== runId);
    const runs = queue.runs.filter(({ _id }) => _id !== runId);
    const isSame = entries.length === queue.entries.length && runs.length === queue.runs.length;
    return isSame ? queue : { entries, runs };
  });

const counted = (stepId: string, qty: number): ShownChange =>
  shownIn("routes:queue", (queue) => {
    const isSame = queue.entries.every((entry) => entry.stepId !== stepId || entry.qtyDone === qty);
    if (isSame) return queue;
    const entries = queue.entries.map((entry) => (entry.stepId === stepId ? { ...entry, qtyDone: qty } : entry));
    return { ...queue, entries };
  });

/** How many pieces of a step are done by now, also where the next drawing hasn't come yet; nothing once it is finished. */
export function countNow(stepId: string): number | undefined {
  const entry = queryCache.getQueryData(QUEUE)?.entries.find((one) => one.stepId === stepId);
  return entry && (entry.qtyDone ?? 0);
}

/** Puts the count of a step where it belongs. The last piece takes it off the queue, and tells what was used. */
export function countPieces(stepId: string, qty: number, target: number): Promise<Finished | undefined> {
  const shows = qty === target ? without([stepId]) : counted(stepId, qty);
  const saving = saveAtOnce("routes:progress", { stepId, qty }, { of: stepId, inLineWith, shows: [shows] });
  return inTurn(stepId, saving);
}

type Finished = AnswerOf<"routes:progress">;

/** Shows finished pieces on the queue again, as they were, with the run that they were in. */
const backAgain = (entries: readonly QueueEntry[], run?: PrintRun): ShownChange =>
  shownIn("routes:queue", (queue) => {
    const isThere = ({ stepId, qtyDone }: QueueEntry) =>
      queue.entries.some((other) => other.stepId === stepId && other.qtyDone === qtyDone);
    const hasRun = !run || queue.runs.some(({ _id }) => _id === run._id);
    if (entries.every(isThere) && hasRun) return queue;
    const others = queue.entries.filter(({ stepId }) => !entries.some((entry) => entry.stepId === stepId));
    return { entries: [...others, ...entries], runs: run && !hasRun ? [...queue.runs, run] : queue.runs };
  });

/** Puts a finished piece back as far as it was, unless it is back already and may have been counted on. */
export async function putBack(entry: QueueEntry): Promise<unknown> {
  const { stepId, qtyDone: qty = 0 } = entry;
  if (countNow(stepId) !== undefined) return undefined;
  const line = { of: stepId, inLineWith, shows: [backAgain([entry])] };
  const saving =
    qty > 0
      ? saveAtOnce("routes:progress", { stepId, qty }, line)
      : saveAtOnce("processes:setStepDone", { stepId, done: false }, line);
  return inTurn<unknown>(stepId, saving);
}

/** The same for pieces that were finished together. A count alone opens a step again only on some servers. */
export async function putAllBack(entries: readonly QueueEntry[]): Promise<void> {
  for (const entry of entries) {
    const { stepId, qtyDone: qty = 0, target } = entry;
    await putBack({ ...entry, qtyDone: 0 });
    if (qty > 0 && countNow(stepId) === 0) await countPieces(stepId, qty, target);
  }
}

/** Takes a step that was finished in the last days back onto the queue. */
export const notDone = (stepId: string): Promise<unknown> =>
  inTurn(
    stepId,
    saveAtOnce(
      "processes:setStepDone",
      { stepId, done: false },
      {
        of: stepId,
        inLineWith,
        shows: [
          shownIn("routes:recent", (recent) =>
            recent.some((print) => print.stepId === stepId)
              ? recent.filter((print) => print.stepId !== stepId)
              : recent,
          ),
        ],
      },
    ),
  );

export const finishAll = (stepIds: string[]) =>
  saveAtOnce(
    "routes:finishSteps",
    async () => {
      await othersEnded(stepIds);
      return { stepIds };
    },
    { of: stepIds.join(), inLineWith, shows: [without(stepIds)] },
  );

/** Finishes every piece of a run. */
export const finishRun = (runId: string, stepIds: string[]) =>
  saveAtOnce(
    "routes:runDone",
    async () => {
      await othersEnded(stepIds);
      return { runId, done: true };
    },
    { of: runId, shows: [withoutRun(runId)] },
  );

export const putRunBack = (run: PrintRun, entries: readonly QueueEntry[]) =>
  inTurn(
    run._id,
    saveAtOnce("routes:runDone", { runId: run._id, done: false }, { of: run._id, shows: [backAgain(entries, run)] }),
  );

/** Lets the pieces of a run go their own ways. One that doesn't get back to the queue stays whole, to be put back again. */
export function breakUp(runId: string): Promise<unknown> {
  const puttingBack = underWay.get(runId);
  return saveAtOnce(
    "routes:leaveRun",
    async () => {
      await puttingBack;
      return { runId };
    },
    {
      of: runId,
      shows: [
        shownIn("routes:queue", (queue) => {
          if (!queue.runs.some(({ _id }) => _id === runId)) return queue;
          const entries = queue.entries.map((entry) =>
            entry.runId === runId ? { ...entry, runId: undefined } : entry,
          );
          return { entries, runs: queue.runs.filter(({ _id }) => _id !== runId) };
        }),
      ],
    },
  );
}
