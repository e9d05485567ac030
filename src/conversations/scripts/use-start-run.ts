import { readNow } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import { keepLostTries, useAddOnce } from "@/app-frame/saving/use-add-once";
import type { ScriptRun } from "@/records/scripts";
import { isSameValue } from "@/screen-kit/saving/same-value";
import type { ArgsOf } from "@/server-calls/all-calls";

type Start = ArgsOf<"scripts:start">;

const isFrom = (run: ScriptRun, { trial = false, itemId, projectId }: Start) =>
  (run.trial ?? false) === trial && run.itemId === itemId && run.projectId === projectId;

const lostIn = keepLostTries<Start>();

/**
 * Runs a script, and answers the run's id. After a lost answer the run that it has started is found, not started again, also
 * by whoever has left the place meanwhile.
 *
 * @param place The job, the line or the script that it is started from.
 */
export function useStartRun(place: string) {
  const starts = useAddOnce({
    read: async ({ scriptId }: Start) => (await readNow("scripts:get", { scriptId }))?.runs ?? [],
    idOf: ({ _id }) => _id,
    isFrom,
    keptRef: lostIn(place),
  });
  return async (start: Start): Promise<string> => {
    const begin = () => starts.add(start, () => save("scripts:start", start));
    const first = await begin();
    // What has come through after all may be another script's run; this one is still to begin.
    const added = first.entry && !isSameValue(first.sent, start) ? await begin() : first;
    return added.entry ? added.entry._id : added.answer.runId;
  };
}
