import { refreshReads } from "@/app-frame/reading/query-cache";
import { readNow } from "@/app-frame/reading/use-rpc";
import { showAlert } from "@/platform/alert";
import type { LineToApply } from "@/records/line-products";
import type { LineItem } from "@/records/lines";
import { counted } from "@/words/counted";
import { notChanged, putOnLines } from "../line-plans/put-on-lines";

/** Makes lines their products and tells what needs a look; gives false when none could be changed. */
export async function applyPlans(jobId: string, wanted: LineToApply[], shown: readonly LineItem[]): Promise<boolean> {
  const now = (await readNow("entities:getDetail", { entityId: jobId }))?.items ?? [];
  const { done, failed, resized } = await putOnLines(jobId, wanted, { shown, now });
  await refreshReads();
  const boards = resized.map(
    ({ part, from }) => `${part}: approved proof was for ${from}. Make a new print file and send it again.`,
  );
  const news = [...notChanged(failed), ...(boards.length ? [["Boards that changed size:", ...boards].join("\n")] : [])];
  if (news.length) showAlert(`${counted(done.length, "line")} changed`, news.join("\n\n"));
  return done.length > 0;
}
