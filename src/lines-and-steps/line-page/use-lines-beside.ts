import { useRpc } from "@/app-frame/reading/use-rpc";
import { orderLines } from "@/records/line-order";
import { isLiveLine } from "@/records/lines";
import { hasGroups } from "../job-lines/use-lines-around";

/** The lines above and below one, as the job's Items tab orders them; nothing where there is none. */
export function useLinesBeside(jobId?: string, lineId?: string): { above?: string; below?: string } {
  const job = useRpc("entities:getDetail", jobId && lineId ? { entityId: jobId } : null).data;
  const isGrouped = !!job && hasGroups(job.entity);
  const groups = useRpc("itemGroups:list", jobId && isGrouped ? { jobId } : null).data?.groups;
  if (!job || (isGrouped && !groups)) return {};
  const keys = groups?.map(({ key }) => key);
  const ids = orderLines(job.items.filter(isLiveLine), keys).map(({ _id }) => _id);
  const index = ids.indexOf(lineId ?? "");
  return index < 0 ? {} : { above: ids[index - 1], below: ids[index + 1] };
}
