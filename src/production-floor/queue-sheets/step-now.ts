import { readNow } from "@/app-frame/reading/use-rpc";

/** A step as the floor has it now: still to do, or finished in the last days. */
async function stepNow(stepId: string) {
  const { entries } = await readNow("routes:queue");
  const entry = entries.find((other) => other.stepId === stepId);
  if (entry) return { notes: entry.notes ?? [], done: entry.qtyDone };
  const print = (await readNow("routes:recent")).find((other) => other.stepId === stepId);
  return { notes: print?.notes ?? [], done: print?.target };
}

export const notesNow = async (stepId: string) => (await stepNow(stepId)).notes;

/** How many of its pieces are done; none when it isn't on the floor any more. */
export const doneNow = async (stepId: string) => (await stepNow(stepId)).done ?? 0;
