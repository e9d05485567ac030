import { readNow } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import { useAddOnce } from "@/app-frame/saving/use-add-once";
import { showAlert } from "@/platform/alert";
import type { EntityDetail } from "@/records/entities";
import type { LinesPlan, PlannedChange } from "@/records/line-plans";
import { isLiveLine } from "@/records/lines";

/** Makes changes of a plan, once though the answer gets lost, and answers those that the server couldn't make. */
export function useMakeChanges(jobId: string, { changes: offered }: LinesPlan) {
  const { add } = useAddOnce<string, PlannedChange[]>({
    read: async () => tracesOf(offered, await readNow("entities:getDetail", { entityId: jobId })),
    idOf: (trace) => trace,
    isFrom: () => true,
  });
  return async (changes: PlannedChange[]) => {
    const apply = () => save("lines:applyChanges", { jobId, changes, offered: offered.length });
    // The lines on screen may be old, and what a colleague has done to them since would count as made.
    const made = await add(changes, apply);
    if (made.entry === undefined) return made.answer.failed;
    showAlert(
      "Check the lines",
      "No answer came, but the job's lines have changed since. Look whether they're as you asked.",
    );
    return [];
  };
}

/** What changes leave on a job: each line that they name, as it stands there now, and where some are added, all lines. */
function tracesOf(changes: readonly PlannedChange[], job: EntityDetail | null): string[] {
  const lines = (job?.items ?? []).filter(isLiveLine);
  const named = changes.flatMap(({ lineId }) => {
    const line = lines.find(({ _id }) => _id === lineId);
    return lineId ? JSON.stringify([lineId, line?.name, line?.attributes]) : [];
  });
  return changes.every(({ lineId }) => lineId) ? named : [...named, ...lines.map(({ _id }) => _id)];
}
