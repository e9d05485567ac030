import { save } from "@/app-frame/save";
import { useAddOnce } from "@/app-frame/use-add-once";
import { readNow } from "@/app-frame/use-rpc";
import type { ScriptRun } from "@/records/scripts";
import type { ArgsOf } from "@/server-calls/all-calls";

type Start = ArgsOf<"scripts:start">;

const isFrom = (run: ScriptRun, { trial = false, itemId, projectId }: Start) =>
  (run.trial ?? false) === trial && run.itemId === itemId && run.projectId === projectId;

/** Runs a script, and answers the run's id. After a lost answer the run that it has started is found, not started again. */
export function useStartRun() {
  const starts = useAddOnce({
    read: async ({ scriptId }: Start) => (await readNow("scripts:get", { scriptId }))?.runs ?? [],
    idOf: ({ _id }) => _id,
    isFrom,
  });
  return async (start: Start): Promise<string> => {
    const added = await starts.add(start, () => save("scripts:start", start));
    return added.entry ? added.entry._id : added.answer.runId;
  };
}
