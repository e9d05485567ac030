import { didItLand } from "@/app-frame/did-it-land";
import { queryCache } from "@/app-frame/query-cache";
import { saveAtOnce } from "@/app-frame/save-at-once";
import { callServer } from "@/app-frame/server-client";
import { type ShownChange, shownIn } from "@/app-frame/shown-changes";
import { readKey, readNow } from "@/app-frame/use-rpc";
import type { Queue, QueueEntry } from "@/records/floor";

/** The cache's key of the queue. */
export const QUEUE = readKey("routes:queue");

/** Everything that changes how far a step is goes out in one line, also what is ticked elsewhere in the app. */
const inLineWith = "processes:setStepDone" as const;

/** The last save of each step that is under way. What builds on it waits for it. */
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

/** Also the pieces of the run that can't be done yet, and those that somebody has taken out of it meanwhile. */
const withoutRun = (runId: string, stepIds: readonly string[]): ShownChange =>
  shownIn("routes:queue", (queue) => {
    const entries = queue.entries.filter((entry) => entry.runId !== runId && !stepIds.includes(entry.stepId));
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

interface Count {
  stepId: string;
  /** How many pieces are done, as this phone knows it. */
  qty: number;
  target: number;
  /** Piece by piece: what a colleague has counted meanwhile, and this phone hasn't heard of yet, counts as well. */
  isOn?: boolean;
}

/** Puts the count of a step where it belongs. The last piece takes it off the queue, and tells what was used. */
export async function countPieces({ stepId, qty, target, isOn }: Count) {
  const before = countNow(stepId) ?? 0;
  const line = counting.get(stepId) ?? { told: before };
  counting.set(stepId, line);
  const sent = { qty };
  const args = async () => {
    // A count that falls short would open a step again that a colleague has finished.
    const onServer = isOn || qty < target ? await countOnServer(stepId) : qty;
    if (isOn) sent.qty = Math.min(Math.max(countedOn(line, qty, onServer), 0), target);
    line.tried = { qty, sent: sent.qty };
    return { stepId, qty: sent.qty };
  };
  const shows: ShownChange = {
    path: "routes:queue",
    change: (queue, asked) =>
      (sent.qty === target ? without([stepId]) : counted(stepId, sent.qty)).change(queue, asked),
  };
  const saving = saveAtOnce("routes:progress", args, { of: stepId, inLineWith, shows: [shows] }).then((answer) => {
    // Of those that wait, only the newest goes out; the others answer nothing.
    if (answer !== undefined) line.told = qty;
    return answer;
  });
  const answer = await inTurn(stepId, saving).finally(() => {
    if (!underWay.has(stepId)) counting.delete(stepId);
  });
  return { usage: answer?.usage, before: sent.qty - (qty - before), isDone: sent.qty === target };
}

/** A step that is being counted on this phone. */
interface Counting {
  /** How far it showed when the server last heard of it. */
  told: number;
  /** What went out last, and how far it showed then. */
  tried?: { qty: number; sent: number };
}

const counting = new Map<string, Counting>();

/** Lays the taps that the server lacks over its own count. */
function countedOn({ told, tried = { qty: told, sent: 0 } }: Counting, qty: number, onServer: number): number {
  // The last one may have got through without an answer, and others may have counted on from there.
  const gotThrough = tried.qty < told ? onServer <= tried.sent : onServer >= tried.sent;
  return onServer + qty - (gotThrough ? tried.qty : told);
}

/** Without what shows on this phone already. `of` names what is looked for. */
const queueOnServer = (of: string): Promise<Queue> =>
  queryCache.fetchQuery({
    queryKey: ["queue by now", of],
    queryFn: () => callServer("query", "routes:queue", {}),
    staleTime: 0,
    gcTime: 0,
  });

async function countOnServer(stepId: string): Promise<number> {
  const { entries } = await queueOnServer(stepId);
  const entry = entries.find((one) => one.stepId === stepId);
  if (!entry) throw new Error("This isn't on the queue any more.");
  return entry.qtyDone ?? 0;
}

/** What shows only once the server has it. */
const unseen = (stepId: string) => ({ of: stepId, inLineWith, shows: [] });

/** Behind such a save: the queue tells whether one without an answer got through. */
const unlessQueued = (isAsWanted: (queue: Queue) => boolean) =>
  didItLand(async () => isAsWanted(await readNow("routes:queue")));

const holds =
  (stepId: string, qty = 0) =>
  ({ entries }: Queue): boolean =>
    entries.some((entry) => entry.stepId === stepId && (entry.qtyDone ?? 0) === qty);

const holdsRun =
  (runId: string) =>
  ({ runs }: Queue): boolean =>
    runs.some(({ _id }) => _id === runId);

/** Takes a finished step back onto the queue, with nothing done. */
export const reopen = (stepId: string) =>
  inTurn(
    stepId,
    saveAtOnce("processes:setStepDone", { stepId, done: false }, unseen(stepId)).catch(unlessQueued(holds(stepId))),
  );

const countAgain = (stepId: string, qty: number) =>
  inTurn(
    stepId,
    saveAtOnce("routes:progress", { stepId, qty }, unseen(stepId)).catch(unlessQueued(holds(stepId, qty))),
  );

/** Puts a finished piece back as far as it was, unless it is back already and may have been counted on. */
export async function putBack({ stepId, qtyDone: qty = 0 }: QueueEntry): Promise<void> {
  if (countNow(stepId) !== undefined) return;
  await (qty > 0 ? countAgain(stepId, qty) : reopen(stepId));
}

/** The same for pieces that were finished together. A count alone opens a step again only on some servers. */
export async function putAllBack(entries: readonly QueueEntry[]): Promise<void> {
  for (const { stepId, qtyDone: qty = 0 } of entries) {
    if (countNow(stepId) !== undefined) continue;
    await reopen(stepId);
    if (qty > 0) await countAgain(stepId, qty);
  }
}

export const finishAll = (stepIds: string[]) =>
  saveAtOnce(
    "routes:finishSteps",
    async () => {
      await othersEnded(stepIds);
      return { stepIds };
    },
    { of: stepIds.join(), inLineWith, shows: [without(stepIds)] },
  );

/** Finishes every piece of a run: those that the user has seen on it. */
export function finishRun(runId: string, stepIds: string[]) {
  const seen =
    queryCache.getQueryData(QUEUE)?.entries.flatMap((entry) => (entry.runId === runId ? entry.stepId : [])) ?? [];
  return saveAtOnce(
    "routes:runDone",
    async () => {
      await othersEnded(stepIds);
      const { entries } = await queueOnServer(runId);
      if (entries.some((entry) => (entry.runId === runId) !== seen.includes(entry.stepId)))
        throw new Error("This run has changed meanwhile. Look at it again.");
      return { runId, done: true };
    },
    { of: runId, shows: [withoutRun(runId, stepIds)] },
  );
}

export const putRunBack = (runId: string) =>
  saveAtOnce("routes:runDone", { runId, done: false }, { of: runId, shows: [] }).catch(unlessQueued(holdsRun(runId)));

/** Lets the pieces of a run go their own ways. */
export const breakUp = (runId: string) =>
  saveAtOnce("routes:leaveRun", { runId }, { of: runId, shows: [] }).catch(
    unlessQueued((queue) => !holdsRun(runId)(queue)),
  );
